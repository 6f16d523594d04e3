import type { PictureName } from "#/resource/pictures";

/** One figure of a grid. */
export interface GridItem<T = unknown> {
  title: string;
  /** The figure itself. */
  subTitle: string;
  titleIcon?: PictureName;
  obj?: T;
}
