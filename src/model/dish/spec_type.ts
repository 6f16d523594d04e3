/** The kinds of dishes for ordering. */
export const SpecType = { single: 0, multiSpec: 1, setMeal: 2, combo: 3, weighed: 4 } as const;
