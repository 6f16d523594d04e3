/** One entry of a picker or an option list: the text shown, and what it stands for. */
export interface ListItem<T = unknown> {
  title: string;
  subTitle?: string;
  obj: T;
  /** The entries below it, where a list is nested. */
  children?: ListItem<T>[];
}
