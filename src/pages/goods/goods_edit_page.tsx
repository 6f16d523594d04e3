import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { showBottomDialog } from "#/common/widgets/comm_dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { Id } from "#/model/record";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { GoodsForm } from "./goods_form";
import css from "./goods_form.module.css";
import { GOODS_STATUS, GoodsEditState } from "./goods_form_state";

/** The goods of one store: what is changed here counts in that store alone. */
export const GoodsEditPage = page<StoreParams & { goodsId: Id }, true>(
  "GoodsEditPage",
  ({ goodsId, data = null }, self) => {
    const state = new GoodsEditState(data, goodsId);
    const save = guarded(async () => {
      if (await state.save()) self.close(true);
    });
    const chooseStatus = async () => {
      state.goodsStatus =
        (await showBottomDialog("设置状态", GOODS_STATUS, state.goodsStatus ?? -1)) ?? state.goodsStatus;
    };
    void state.goods.load();

    const barcode = () => (
      <LinearLayout
        label="商品条码"
        value={state.goods.value?.goodsBarcode ?? ""}
        placeholder="如无条码系统自动生成"
        v-slots={{ suffix: () => <Picture name="ic_scan" size={18} class={css.mark} /> }}
      />
    );
    const status = () => (
      <LinearLayout label="商品状态" value={GOODS_STATUS[state.goodsStatus ?? -1] ?? ""} arrow onClick={chooseStatus} />
    );
    const rows = () => <GoodsForm state={state} v-slots={{ barcode, status }} />;
    const form = () => <LoadedView loaded={state.goods} what="商品" draw={rows} />;
    const bottom = () => (
      <BottomBar>
        <Button disabled={!state.goods.value} onClick={save}>
          保存
        </Button>
      </BottomBar>
    );
    return () => <PageFrame title="编辑商品" v-slots={{ default: form, bottom }} />;
  },
);
