/** One node of a tree to choose from: a category with its sub-categories. */
export interface TreeNode<T> {
  /** Tells it apart from every other node of its tree. */
  key: string;
  label: string;
  /** What a choice answers with. */
  data: T;
  children?: readonly TreeNode<T>[];
}
