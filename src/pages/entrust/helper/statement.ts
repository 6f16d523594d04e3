import { type Loaded, LoadedFigures } from "#/common/loaded";
import { ZqStatistics } from "#/model/report/zq_statistics_resp";
import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";
import { sumOf } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";

/** The figures that the unattended store's pages show. */
const SHOWN = [
  "statementOrderNumber",
  "statementOrderAmount",
  "statementOrderRefundNumber",
  "statementOrderRefundAmount",
  "statementOrderEffectiveSales",
  "statementHandlingFee",
  "settleAmountStatement",
  "transferReceiptNumber",
  "transferReceiptAmt",
] as const;

/** The backend sends a record for each day, so they are added up. One without a date covers the whole period. */
function totalOf(records: ZqStatistics[]) {
  if (records.length <= 1) return records[0];
  return (
    records.find((record) => isEmpty(record.statisticalTime)) ??
    new ZqStatistics(Object.fromEntries(SHOWN.map((key) => [key, sumOf(records, (day) => day[key])])))
  );
}

/** The statement figures of a store and a period. */
export class Statement {
  readonly figures: Loaded<ZqStatistics> = new LoadedFigures(async () => {
    const records = await Presenter.zqStatementStatistics(this.period);
    return records && (totalOf(records) ?? this.figures.value ?? new ZqStatistics());
  });
  private period!: Presenter.Period;
  private question = "";

  /** Loads the figures. For another store or period the old ones are cleared at once; for the same they stay while it loads. */
  show({ store, startDate, endDate }: Presenter.Period) {
    const question = [store?.merchantCode, startDate, endDate].join();
    const isSame = question === this.question;
    this.question = question;
    this.period = { store, startDate, endDate };
    return isSame ? this.figures.reload() : this.figures.load();
  }

  /** Zeros until the figures are there; null when they failed to come. */
  get shown() {
    return this.figures.status === "failed" ? null : (this.figures.value ?? new ZqStatistics());
  }
}
