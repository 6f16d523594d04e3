let moments = 0;
/** A number that is greater at every call. It tells which came first, a page, a tap or an action. */
export const nextMoment = () => ++moments;
