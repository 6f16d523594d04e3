declare module "@vant/touch-emulator";

/** The address of the file that holds the app's pictures. */
declare module "virtual:pictures" {
  const address: string;
  export default address;
  /** The colours of the pictures that are tiles, by name. */
  export const tints: Partial<Record<string, string>>;
}
