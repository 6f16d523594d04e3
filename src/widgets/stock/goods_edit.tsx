import { shallowRef } from "vue";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { GoodsEntry } from "./goods_entry";
import type { Counting } from "./goods_source";
import { mayRemove } from "./line_actions";

/** The page for editing one line. It works on a copy, so going back discards the changes. */
export const goodsEditPage = <L extends object>(name: string, counting: Counting<L>, saveLabel = "保存") =>
  page<{ goods: L }, L | "removed">(name, ({ goods }, self) => {
    const line = shallowRef(goods);
    const change = (changed: L) => {
      line.value = changed;
    };
    // The count has the focus: without this, a scanner's barcode would be typed into it.
    useHardwareScanner(self, () => toast("请先保存当前商品", { centered: true }));
    const remove = async () => {
      if (await mayRemove(counting, "page")) self.close("removed");
    };
    const bottom = () => (
      <BottomBar>
        <Button look="danger" onClick={remove}>
          移除商品
        </Button>
        <Button onClick={() => self.close(line.value)}>{saveLabel}</Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title="编辑商品" v-slots={{ bottom }}>
        <GoodsEntry alone focused withRemark counting={counting} line={line.value} onChange={change} />
      </PageFrame>
    );
  });
