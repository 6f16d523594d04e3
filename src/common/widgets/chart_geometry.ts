/** `part / whole`, or 0 unless both are positive. */
export const share = (part: number | null | undefined, whole: number | null | undefined) =>
  part != null && whole != null && part > 0 && whole > 0 ? part / whole : 0;

/** An SVG path through evenly spaced points. The curve never overshoots its points, so it cannot dip below zero. */
export function pathThrough(points: readonly (readonly [x: number, y: number])[], curved: boolean) {
  const slopeAt = (i: number) => {
    const [before, here, after] = [points[i - 1], points[i], points[i + 1]];
    if (!before || !here || !after) return 0;
    const [left, right] = [here[1] - before[1], after[1] - here[1]];
    return left * right > 0 ? (2 * left * right) / (left + right) : 0;
  };
  const steps = points.map(([x, y], i) => {
    const from = points[i - 1];
    if (!from) return `M${x} ${y}`;
    if (!curved) return `L${x} ${y}`;
    const third = (x - from[0]) / 3;
    return `C${from[0] + third} ${from[1] + slopeAt(i - 1) / 3} ${x - third} ${y - slopeAt(i) / 3} ${x} ${y}`;
  });
  return steps.join("");
}

/** Moves ascending positions apart until they are `gap` from each other, and keeps them within `reach` of 0. */
export function spread(wanted: readonly number[], gap: number, reach: number): number[] {
  const placed: number[] = [];
  for (const [i, at] of wanted.entries()) {
    const last = reach - (wanted.length - 1 - i) * gap;
    placed.push(Math.min(last, Math.max(at, (placed[i - 1] ?? -reach - gap) + gap)));
  }
  return placed;
}
