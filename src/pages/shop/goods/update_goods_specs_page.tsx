/*
 * Edits the price and stock of one specification and closes with the changed `GoodsSpec` or with
 * "remove". The inputs write to a small form, which `save` merges into a copy of the given
 * specification. Leaving in another way therefore changes nothing in the goods editor.
 */
import { reactive } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { CountField, PriceField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { GoodsSpec } from "#/model/shop/goods/goods_resp";
import shop from "#/pages/shop/shop.module.css";
import { page } from "#/router/page";
import type { SpecParams, SpecResult } from "#/router/routes/shop";
import { newSpec } from "./add_goods_state";
import { useFirstField } from "./first_field";
import css from "./goods.module.css";

/** The price and stock of one specification. Nothing is sent here: the goods editor takes the result. */
export const UpdateGoodsSpecsPage = page<SpecParams, SpecResult>(
  "UpdateGoodsSpecsPage",
  ({ goodsSpecs, goodsName }, self) => {
    // Going through JSON gives a separate object, so the caller's specification stays untouched,
    // and fields not shown here return with the result.
    const spec = goodsSpecs ? GoodsSpec.fromJson(goodsSpecs.toJson()) : newSpec({ stock: 1, memberPrice: 0 });
    // A missing stock starts as 0 and is saved as 0. On saving, only a null price falls back: with
    // 12 given, an emptied field returns 12, but a typed 0 returns 0.
    const form = reactive({ price: spec.price, stock: spec.stock ?? 0 });
    // The ref is on the element around the price, so the price gets the focus.
    const priceRow = useFirstField();
    // An emptied price stays what it was.
    const save = () => self.close(Object.assign(spec, { price: form.price ?? spec.price, stock: form.stock }));

    const bottom = () => (
      <BottomBar>
        <Button look="danger" onClick={() => self.close("remove")}>
          删除此规格
        </Button>
        <Button onClick={save}>修改</Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title="" backText="返回" v-slots={{ bottom }}>
        <header class={css.specHead}>
          <h2>{spec.heading}</h2>
          <p>产品: {goodsName}</p>
        </header>
        <LinearGroup>
          <div ref={priceRow}>
            <LinearLayout noDivider label="价格" suffix="元">
              <PriceField placeholder="请输入" {...bind(form, "price")} />
            </LinearLayout>
          </div>
        </LinearGroup>
        <h2 class={shop.section}>库存</h2>
        <LinearGroup>
          <LinearLayout label="数量">
            <CountField {...bind(form, "stock")} />
          </LinearLayout>
        </LinearGroup>
      </PageFrame>
    );
  },
);
