import { Loaded } from "#/common/loaded";
import { ZqStatistics } from "#/model/report/zq_statistics_resp";
import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";

/** The statement figures of a store and a period. */
export class Statement {
  readonly figures: Loaded<ZqStatistics> = new Loaded(async () => {
    const records = await Presenter.zqStatementStatistics(this.period);
    return records && (records[0] ?? this.figures.value ?? new ZqStatistics());
  });
  private period!: Presenter.Period;
  private question = "";

  /** Another store or period takes the old figures away at once; asking for the same again keeps them meanwhile. */
  show({ store, startDate, endDate }: Presenter.Period) {
    const question = [store?.merchantCode, startDate, endDate].join();
    const isSame = question === this.question;
    this.question = question;
    this.period = { store, startDate, endDate };
    return isSame ? this.figures.refresh() : this.figures.load();
  }

  /** Zeros until the figures are there; null when they failed to come. */
  get shown() {
    return this.figures.status === "failed" ? null : (this.figures.value ?? new ZqStatistics());
  }
}
