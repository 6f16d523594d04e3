import { showAgreeDialog } from "#/common/widgets/comm_dialog";

type Specs = readonly unknown[] | null;

/**
 * Whether the goods still have one specification, or still several, as when the form was opened or as it is to be saved. If another till
 * has turned the one into the other, prices and stocks no longer stand for the same thing: the user is told, and nothing may be saved.
 */
export function fitsLatestSpecs(latest: Specs, opened: Specs, mine: Specs) {
  const hasMany = (specs: Specs) => (specs?.length ?? 0) > 1;
  if ([opened, mine].some((specs) => hasMany(specs) === hasMany(latest))) return true;
  const content = "其他人已更改此商品的规格，本次没有保存。您填写的内容会保留，请核对后重新打开商品再修改。";
  void showAgreeDialog({ title: "规格有变化", content, okButton: "知道了", cancelButton: null, canCancel: true });
  return false;
}
