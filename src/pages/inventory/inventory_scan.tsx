/*
 * Counts goods by scanning: the camera page passes each code to a sheet, which looks the goods up,
 * takes a count and adds it to the shared source. The line being edited lives only in the sheet
 * until 确认, so closing the sheet without it leaves the earlier counts as they were. The totals at
 * the bottom of the page are drawn from the same source.
 */
import { shallowRef } from "vue";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CameraView } from "#/common/widgets/camera_view";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { Goods } from "#/model/goods/goods_list_resp";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import type { FoundGoods } from "#/services/goods/goods_manager";
import * as StringTool from "#/utils/string_tool";
import { GoodsEntry } from "#/widgets/stock/goods_entry";
import { CartTotals } from "#/widgets/stock/goods_lines";
import { addScanned } from "#/widgets/stock/line_actions";
import type { CountedGoods } from "./counted_goods";

/** The goods that a code stands for. 确认 adds the count entered here to what has been counted before. */
const showGoodsSearchPopup = (source: CountedGoods, code: string) =>
  showSheet((sheet) => {
    // A shallow ref notices only a replaced object, not a changed field, which is why `change`
    // puts in the whole new line.
    const line = shallowRef<Goods>();
    const found = new Loaded(async () => {
      const goods = await source.lookUp(code);
      // Only the first match is counted, even if the code finds several. With no match the line
      // stays undefined, which disables 确认 and shows 暂无商品.
      line.value = goods?.[0]?.goods;
      return goods ?? [];
    });
    void found.load();
    // The count has the focus: without this, a scanner's next barcode would be typed into it.
    useHardwareScanner(sheet, () => toast("请先确认当前商品", { centered: true }));

    const confirm = () => {
      // Adding is not repeatable, since the count goes on top of the earlier one. The check for an
      // open sheet keeps a second press from adding the same count twice.
      if (!sheet.isOpen || !line.value) return;
      addScanned(source, line.value);
      sheet.close();
    };
    const change = (changed: Goods) => {
      line.value = changed;
    };
    const draw = ([one]: FoundGoods[]) => {
      if (!one || !line.value) return <Nothing text="暂无商品" />;
      // Puts the specification in front of the source's own figures. It is taken from the found
      // goods, because the line holds only their `goods` part.
      const figures: CountedGoods["figures"] = (goods) => [
        ["规格：", one.goodsSpecInfo],
        ...source.figures(goods, true),
      ];
      const counting = { ...source, figures, barcodeLabel: "条码：" };
      return <GoodsEntry alone focused counting={counting} line={line.value} onChange={change} />;
    };
    const bottom = () => (
      <Button disabled={!line.value} onClick={confirm}>
        确认
      </Button>
    );
    return () => (
      <SheetFrame title="扫码盘点" v-slots={{ bottom }}>
        <LoadedView loaded={found} what="商品" draw={draw} />
      </SheetFrame>
    );
  });

/** Counts goods by camera, one after the other. The camera rests while a result is open. */
export const inventoryScanPage = (name: string, source: CountedGoods) =>
  page(name, () => {
    // An empty code gives a message and no lookup. Otherwise the sheet's result is handed back to
    // the camera view, which can wait for it.
    const take = (code: string) =>
      StringTool.isEmpty(code) ? toast("扫描失败,请重新扫描", { centered: true }) : showGoodsSearchPopup(source, code);
    const bottom = () => (
      <BottomBar>
        <CartTotals counting={source} where="picker" />
      </BottomBar>
    );
    return () => (
      <PageFrame title="扫一扫" background="var(--dark)" onColor v-slots={{ bottom }}>
        <CameraView placeholder="请输入商品条码" onCode={take} />
      </PageFrame>
    );
  });
