import { Loaded } from "#/common/loaded";
import { DetailCard, type DetailRowList } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { InventoryRecordDetail } from "#/model/inventory/inventory_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import type { InventoryDetailParams } from "#/router/routes/inventory";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import { realText } from "#/utils/num_util";
import type { RecordState } from "#/widgets/record_list/declaration";
import type { DocumentButton } from "#/widgets/stock/buttons";
import type { Counting } from "#/widgets/stock/goods_source";
import { LatestCheck } from "#/widgets/stock/latest";
import { RecordBand, useDocumentButtons } from "#/widgets/stock/record_detail";
import { countedColumns, roundedStock } from "./counted_goods";
import { DifferenceTabs } from "./difference_tabs";
import { contentOf, goodsConvertedWithDetailsResponseList } from "./presenter/inventory_record_presenter";

interface Stored {
  head: InventoryRecordDetail;
  lines: Goods[];
}

interface InventoryDetail {
  /** The page's title. Defaults to "盘点单详情". */
  title?(head: InventoryRecordDetail): string | undefined;
  load(recordNo: string | null): Promise<InventoryRecordDetail | null>;
  states: readonly RecordState[];
  rows(head: InventoryRecordDetail): DetailRowList;
  goods: Counting<Goods>;
  list: Path<StoreParams>;
  editPage: Path<object, true>;
  buttons(stored: Stored, edit: DocumentButton): readonly (DocumentButton | false)[];
}

/** A stored stocktaking. Its lines reach the cart only with 编辑, so what is left unsaved there is never shown or sent from here. */
export const inventoryDetailPage = (name: string, kind: InventoryDetail) =>
  page<InventoryDetailParams, true>(name, ({ recordNo }, self) => {
    const taken = (head: InventoryRecordDetail) => {
      latest.saw(contentOf(head));
      return { head, lines: goodsConvertedWithDetailsResponseList(head) };
    };
    const loaded = new Loaded<Stored>(async () => {
      const head = await kind.load(recordNo);
      return head && taken(head);
    });
    const latest = new LatestCheck({
      read: () => kind.load(recordNo),
      contentOf,
      show: (head) => loaded.set(taken(head)),
    });
    void loaded.load();
    const { bar } = useDocumentButtons(
      self,
      kind.list,
      () => loaded.reload(),
      () => latest.isCurrent(),
    );
    const counting = { ...kind.goods, columns: countedColumns(roundedStock, realText) };

    const edit = ({ head, lines }: Stored): DocumentButton => ({
      label: "编辑",
      opensForm: true,
      async run() {
        cart.hold(head, lines);
        return (await Application.pushForResult(kind.editPage)) ?? false;
      },
    });
    const draw = ({ head, lines }: Stored) => (
      <>
        <RecordBand state={kind.states[head.status ?? -1]?.text ?? ""} no={head.recordNo} />
        <DetailCard title="基本信息" rows={kind.rows(head)} />
        <DifferenceTabs counting={counting} lines={lines} typeOf={(line: Goods) => line.profitType} />
      </>
    );
    const bottom = () => loaded.value && bar(kind.buttons(loaded.value, edit(loaded.value)));
    return () => (
      <PageFrame title={(loaded.value && kind.title?.(loaded.value.head)) ?? "盘点单详情"} v-slots={{ bottom }}>
        <LoadedView loaded={loaded} what="单据" draw={draw} />
      </PageFrame>
    );
  });
