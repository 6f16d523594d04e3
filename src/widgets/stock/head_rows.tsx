import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { LinearGroup, LinearLayout, RemarkColumn } from "#/common/widgets/form_rows";
import { Global, loginInfo } from "#/global";
import { queryMerchantListWithShowBottomSheet } from "#/widgets/filter/order_filter_util";

// Header rows that several stock documents share. Each writes into the reactive `head` that it is given.

/** A row that opens a picker. It is read-only while the document is `frozen`. */
export const ChoiceRow = defineComponent(
  (props: {
    label: string;
    value: string | null | undefined;
    placeholder?: string;
    frozen?: boolean;
    onChoose: () => unknown;
  }) =>
    () => (
      <LinearLayout
        label={props.label}
        value={props.value}
        placeholder={props.placeholder ?? "请选择"}
        arrow={!props.frozen}
        onClick={props.frozen ? undefined : props.onChoose}
      />
    ),
);

/** The document's store. Only the head office has a choice, and sees the row. */
export const StoreRow = defineComponent(
  (props: { head: { merchantCode: string | null; merchantName: string | null }; frozen?: boolean }) => {
    const choose = async () => {
      const { head } = props;
      const store = await queryMerchantListWithShowBottomSheet(head.merchantCode);
      if (!store || props.frozen) return;
      head.merchantCode = store.merchantCode;
      head.merchantName = store.merchantName;
    };
    return () =>
      Global.isHeadOffice && (
        <ChoiceRow
          label="仓库/门店"
          value={props.head.merchantName}
          placeholder="请选择仓库/门店"
          frozen={props.frozen}
          onChoose={choose}
        />
      );
  },
);

export const OperatorRow = defineComponent(() => {
  const { operatorName } = loginInfo();
  return () => <LinearLayout label="操作人" value={operatorName} />;
});

/** The remark, on its own card. It is read-only while the document is `frozen`. */
export const RemarkCard = defineComponent((props: { head: { remark: string | null }; frozen?: boolean }) => () => {
  const { head, frozen } = props;
  if (frozen && !head.remark) return null;
  return (
    <LinearGroup>
      {frozen ? (
        <LinearLayout label="备注" value={head.remark} />
      ) : (
        <RemarkColumn placeholder="请输入备注（选填）" {...bind(head, "remark")} />
      )}
    </LinearGroup>
  );
});
