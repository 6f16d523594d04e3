import { passes } from "#/common/form";
import { Loaded } from "#/common/loaded";
import type { GoodsCategoryBean, GoodsCategoryGroup } from "#/model/shop/goods/goods_category_resp";
import { toast } from "#/overlay/toast";
import * as GoodsPresenter from "#/pages/shop/presenter/goods_presenter";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";

/** The two levels of a mall's categories. Every change is sent at once. */
export class CategoryState extends Observed {
  readonly groups = new Loaded(() => GoodsPresenter.getGoodsCategory(this.merchantCode));
  /** The name of the next category to add. */
  name = "";
  /** The one that was added last, for the view to bring into sight. */
  added: GoodsCategoryBean | null = null;

  constructor(private readonly merchantCode: GoodsPresenter.MerchantCode) {
    super();
  }

  /** Without a parent, at the first level. */
  readonly add = guarded(async (parent: GoodsCategoryGroup | null) => {
    if (!passes([this.name === "" && "添加的类别为空！"])) return;
    const result = await this.send("添加", () =>
      GoodsPresenter.addGoodsCategory(this.merchantCode, this.name, parent?.categoryId ?? null),
    );
    if (!result) return;
    this.name = "";
    toast("添加成功！");
    const [category] = result;
    const siblings = parent?.children ?? this.groups.value;
    if (category && siblings) siblings.push(category);
    else await this.groups.reload();
    this.added = category ?? null;
  });

  readonly remove = guarded(async (category: GoodsCategoryBean, parent: GoodsCategoryGroup | null) => {
    const { categoryId } = category;
    if (
      categoryId === null ||
      !(await this.send("删除", () => GoodsPresenter.deleteGoodsCategory(this.merchantCode, categoryId)))
    )
      return;
    const isOther = (one: GoodsCategoryBean) => one.categoryId !== categoryId;
    if (parent) parent.children = parent.children.filter(isOther);
    else this.groups.set(this.groups.value?.filter(isOther) ?? []);
    toast(parent ? "删除子分类成功！" : "删除成功！");
  });

  /** The result of a change that was made. After a lost response the categories are read again, to show the actual state. */
  private async send<T extends {}>(what: string, send: () => Promise<T | null | false>) {
    const outcome = await sendOrLookUp({ what, send });
    if (outcome.state === "unknown") await this.groups.reload();
    return outcome.state === "done" ? outcome.value : null;
  }
}
