import { dice } from "./data/dice";

/** The colours of food, from dark to light. */
const PALETTES = {
  brown: ["#7a3f1d", "#a85e2c", "#d08c4f"],
  red: ["#a32a1c", "#d1442c", "#ee7a52"],
  orange: ["#b8611a", "#e2892f", "#f6b765"],
  yellow: ["#c08a1e", "#e6b53c", "#f7d878"],
  green: ["#2f6b34", "#4c9447", "#86bf62"],
  white: ["#e2d9c8", "#f2ecdf", "#fffdf7"],
  pink: ["#c96a58", "#e8937c", "#f7bda6"],
  purple: ["#4b2d52", "#72477a", "#a477a8"],
  blue: ["#37607c", "#5f8ea8", "#a3c5d4"],
} as const;
export type Palette = keyof typeof PALETTES;
type Colours = readonly [dark: string, mid: string, light: string];
type Roll = () => number;

const CLOTHS = ["#f4e9db", "#e9efe4", "#f3e5e0", "#e6edf1", "#f1ecd9"];
const circle = (x: number, y: number, r: number, fill: string, more = "") =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
const n = (value: number) => value.toFixed(1);

/** Pieces of food strewn over the middle of the picture, as far as `r` from its centre, the upper ones lighter. */
function pieces(roll: Roll, colours: readonly string[], count: number, r: number, size: number) {
  return Array.from({ length: count }, (_, i) => {
    const [turn, far] = [roll() * Math.PI * 2, Math.sqrt(roll()) * r * (1 - i / count / 2)];
    const fill = colours[Math.min(colours.length - 1, Math.floor((i / count) * colours.length + roll() * 0.6))];
    const at = `${n(60 + far * Math.cos(turn))} ${n(60 + far * Math.sin(turn))}`;
    const [wide, high] = [size * (0.8 + roll() * 0.5), size * (0.45 + roll() * 0.25)];
    return `<ellipse rx="${n(wide)}" ry="${n(high)}" fill="${fill}" transform="translate(${at}) rotate(${n(roll() * 180)})"/>`;
  }).join("");
}
const herbs = (roll: Roll, r: number) => pieces(roll, ["#4c9447", "#7cb356"], 6, r, 3.2);

const shadow = (r: number) => circle(60, 63, r, "#000", 'opacity=".12"');
const plate = (inside: string) =>
  `${shadow(48)}${circle(60, 60, 48, "#fff")}${circle(60, 60, 37, "#f6f3ee", 'stroke="#e9e3d8"')}${inside}`;
const bowl = (soup: string, inside: string) =>
  `${shadow(47)}${circle(60, 60, 47, "#3d6a8a")}${circle(60, 60, 43.5, "#fff")}${circle(60, 60, 39, soup)}${inside}`;
const FISH =
  "M22 60C34 42 66 40 82 56L98 45Q94 60 98 75L82 64C66 80 34 78 22 60Z M34 58a2.4 2.4 0 1 0 .1 0Z M46 50Q52 60 46 70";
const fish = ([dark, mid, light]: Colours) =>
  `<path d="${FISH}" fill="${mid}" stroke="${dark}" stroke-width="1.6" stroke-linejoin="round" transform="rotate(-24 60 60)"/>
  <path d="M40 53Q58 46 76 57" fill="none" stroke="${light}" stroke-width="4" stroke-linecap="round" transform="rotate(-24 60 60)"/>`;

/** How a dish lies before the guest. */
export type Look = "plate" | "bowl" | "noodles" | "rice" | "fish" | "ice" | "glass" | "beer" | "tray";
const LOOKS: Record<Look, (roll: Roll, colours: Colours) => string> = {
  plate: (roll: Roll, colours: Colours) => plate(pieces(roll, colours, 28, 31, 9) + herbs(roll, 22)),
  bowl: (roll: Roll, colours: Colours) => bowl(colours[2], pieces(roll, colours, 14, 28, 7) + herbs(roll, 28)),
  noodles(roll: Roll, [dark, mid, light]: Colours) {
    const strands = Array.from({ length: 9 }, (_, i) => {
      const y = 36 + i * 6;
      return `<path d="M${32 + Math.abs(4 - i) * 2} ${y}q14 ${n(roll() * 14 - 7)} 28 0t${28 - Math.abs(4 - i) * 4} 0"/>`;
    }).join("");
    const noodles = `<g fill="none" stroke="#f7e3b0" stroke-width="4" stroke-linecap="round">${strands}</g>`;
    return bowl(mid, noodles + pieces(roll, [dark, light, "#fff4d8"], 8, 20, 7) + herbs(roll, 22));
  },
  rice: (roll: Roll) => bowl("#fffdf7", pieces(roll, ["#efe8da", "#fffefb", "#f7f2e7"], 70, 34, 3.4)),
  fish: (roll: Roll, colours: Colours) => plate(fish(colours) + herbs(roll, 26)),
  /** Live from the tank, on ice. */
  ice: (roll: Roll, colours: Colours) =>
    `${shadow(48)}${circle(60, 60, 48, "#cfe0e8")}${pieces(roll, ["#e4f0f5", "#f7fcfe", "#d5e8f0"], 50, 40, 7)}${fish(colours)}`,
  glass: (roll: Roll, [dark, mid, light]: Colours) => `
    <ellipse cx="60" cy="104" rx="26" ry="5" opacity=".12"/>
    <path d="M72 12L64 60" stroke="#e2574c" stroke-width="4" stroke-linecap="round"/>
    <path d="M36 28H84L78 102Q60 106 42 102Z" fill="#fff" opacity=".75"/>
    <path d="M38 42H82L77 99Q60 102 43 99Z" fill="${mid}"/><ellipse cx="60" cy="42" rx="22" ry="4" fill="${light}"/>
    ${[0, 1, 2].map((i) => `<rect x="${n(43 + i * 11)}" y="${n(46 + roll() * 10)}" width="10" height="10" rx="2.5" fill="#fff" opacity=".45" transform="rotate(${n(roll() * 40 - 20)} 60 55)"/>`).join("")}
    <path d="M45 92Q60 96 75 92L74 99Q60 102 46 99Z" fill="${dark}" opacity=".5"/>`,
  beer: (_: Roll, [, mid, light]: Colours) => `
    <ellipse cx="58" cy="104" rx="30" ry="5" opacity=".12"/>
    <path d="M80 50h10q8 0 8 9v14q0 9-8 9H80" fill="none" stroke="#fff" stroke-width="7"/>
    <rect x="32" y="34" width="50" height="68" rx="7" fill="#fff"/><rect x="36" y="40" width="42" height="58" rx="4" fill="${mid}"/>
    <path d="M44 50v38M57 50v38M70 50v38" stroke="${light}" stroke-width="5" stroke-linecap="round"/>
    <path d="M28 38q0-12 13-11 5-10 17-8 11-5 18 4 12 0 11 13-2 9-12 7-8 6-17 0-9 6-17 0-12 3-13-5Z" fill="#fffaf0"/>`,
  /** Several dishes on one tray. */
  tray(roll: Roll, colours: Colours) {
    const small = (look: string, x: number, y: number, size: number) =>
      `<g transform="translate(${x} ${y}) scale(${size})">${look}</g>`;
    return `<rect x="9" y="17" width="102" height="90" rx="9" opacity=".12"/><rect x="9" y="14" width="102" height="90" rx="9" fill="#8a5a38"/>
      <rect x="13" y="18" width="94" height="82" rx="6" fill="#a87248"/>
      ${small(LOOKS.plate(roll, colours), 10, 15, 0.55)}${small(LOOKS.rice(roll, colours), 59, 17, 0.4)}
      ${small(LOOKS.bowl(roll, PALETTES.yellow), 58, 57, 0.36)}${small(LOOKS.plate(roll, PALETTES.green), 18, 70, 0.26)}`;
  },
};

const svg = (inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" width="240" height="240">${inside}</svg>`;

function dish(look: Look, palette: Palette, seed: string) {
  const roll = dice(`${look}${seed}`);
  const cloth = CLOTHS[Math.floor(roll() * CLOTHS.length)]!;
  return svg(`<rect width="120" height="120" fill="${cloth}"/>${LOOKS[look](roll, PALETTES[palette])}`);
}

/** A member's head: hair and clothes differ. */
function face(hasLongHair: boolean, seed: string) {
  const roll = dice(`face${seed}`);
  const [cloth, hair, shirt] = [
    CLOTHS,
    ["#2b2320", "#4a3328", "#6b4a35"],
    ["#00a77b", "#e2892f", "#5f8ea8", "#d1442c"],
  ].map((some) => some[Math.floor(roll() * some.length)]!);
  const long = hasLongHair ? `<path d="M30 52Q28 18 60 18T90 52L94 88H26Z" fill="${hair}"/>` : "";
  return svg(`<rect width="120" height="120" fill="${cloth}"/>${long}
    <path d="M18 120Q20 88 48 86H72Q100 88 102 120Z" fill="${shirt}"/><path d="M50 72H70V88Q60 97 50 88Z" fill="#e9b48e"/>
    <ellipse cx="60" cy="54" rx="23" ry="27" fill="#f6cba8"/>
    <path d="M35 54Q32 22 60 22T85 54Q80 38 66 36 48 40 42 38 37 44 35 54Z" fill="${hair}"/>
    <path d="M51 66Q60 73 69 66" fill="none" stroke="#b8694d" stroke-width="2.4" stroke-linecap="round"/>
    ${circle(51, 55, 2.4, "#3a2a22")}${circle(69, 55, 2.4, "#3a2a22")}`);
}

/** A service of the market: a document or a screen, with a tick. */
function service(palette: Palette, seed: string) {
  const [dark, mid, light] = PALETTES[palette];
  const roll = dice(`service${seed}`);
  const lines = [46, 56, 66, 76].map((y) => `M42 ${y}h${n(14 + roll() * 22)}`).join("");
  return svg(`<rect width="120" height="120" fill="${light}"/><rect x="33" y="22" width="54" height="74" rx="6" fill="#fff"/>
    <path d="M42 34h22" stroke="${dark}" stroke-width="5" stroke-linecap="round"/>
    <path d="${lines}" stroke="${light}" stroke-width="3" stroke-linecap="round"/>${circle(84, 88, 14, mid)}
    <path d="M77 88l5 5 9-10" fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round"/>`);
}

const ADDRESS = "/backend/pictures";
export const dishPicture = (look: Look, palette: Palette, id: number) => `${ADDRESS}/dish/${look}/${palette}/${id}.svg`;
export const facePicture = (id: number, hasLongHair: boolean) =>
  `${ADDRESS}/face/${hasLongHair ? "long" : "short"}/${id}.svg`;
export const servicePicture = (palette: Palette, id: number) => `${ADDRESS}/service/${palette}/${id}.svg`;

/** The picture at an address below /backend/pictures/. Its address says all that is needed to draw it. */
export function pictureAt(path: string): string | undefined {
  const [kind, ...rest] = path.replace(/\.svg$/, "").split("/");
  if (kind === "face") return face(rest[0] === "long", rest.join());
  if (kind === "service" && rest[0]! in PALETTES) return service(rest[0] as Palette, rest.join());
  const [look = "", palette = "", seed = ""] = rest;
  return kind === "dish" && look in LOOKS && palette in PALETTES
    ? dish(look as Look, palette as Palette, seed)
    : undefined;
}
