/** Opens the phone app with a number. The shell hands a "tel:" address to the system, as a browser does. */
export function dial(number: string) {
  location.href = `tel:${number.replace(/[^\d+]/g, "")}`;
}
