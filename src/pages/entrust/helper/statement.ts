import { type Loaded, LoadedFigures } from "#/common/loaded";
import { totalOf, ZqStatistics } from "#/model/report/zq_statistics_resp";
import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";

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
