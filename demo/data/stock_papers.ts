import { ACCOUNTS, allStores, STORES } from "./accounts";
import { dice } from "./dice";
import { type Category, catalogueOf, goodsOf, newId, type StoredGoods } from "./goods";
import { addHistory, book, goodsByBarcode, roundStock, timeAgo, timeText } from "./stock";
import { supplierOf, suppliersOf } from "./suppliers";

// One frame for all stock documents. A kind (stock_kinds.ts) says which states may follow which and what each does to whose stock;
// an endpoint only renames. Whatever can be refused gives the refusal's text in place of the paper.

// biome-ignore lint/suspicious/noExplicitAny: each kind knows what it keeps
type More = Record<string, any>;

export interface Line {
  /** Of the goods or of one of their packs. */
  goodsBarcode: string;
  /** In pieces, also under a pack's barcode. */
  count: number;
  /** Of one piece. */
  price: number;
  /** As the app worked it out; otherwise count × price. */
  amount?: number;
  /** What only its kind keeps. A stocktaking keeps the book stock as `stock`. */
  more?: More;
}

export interface Paper {
  id: number;
  no: string;
  state: number;
  appId: string;
  /** The code of the store whose document it is: the one that counts, buys, orders, receives or returns. */
  store: string;
  /** The code of the other side, a supplier or a store. */
  other: string | null;
  lines: Line[];
  remark: string | null;
  operatorId: number;
  operatorName: string;
  createTime: string;
  updateTime: string;
  more: More;
}

export interface Booking {
  /** Whose stock; "appId" is the head office's. A supplier's is not kept here. */
  side: "store" | "other" | "appId";
  /** "counted" sets the stock to the lines' counts. */
  way: "in" | "out" | "counted";
  source: number;
}

/** In `from`: a paper may be made in this state. */
export const NEW = -1;
/** The state of a paper that is deleted for good, and found no more. */
export const GONE = -2;

export interface Kind {
  prefix: string;
  states: Record<number, { from: number[]; books?: Booking | ((paper: Paper) => Booking | null) }>;
  /** The states in which its lines may be replaced. */
  editable: number[];
  /** A count of 0 is a result. */
  counts?: true;
  /** A line may stay in the paper with a count of 0. */
  keepsZero?: true;
  /** Who stands on the other side of its first papers. */
  other?: "supplier" | "store" | "headOffice";
  /** Each store's first papers, oldest first. */
  seed: [daysAgo: number, state: number, more?: More][];
  /** What is particular to such a paper, in place of the usual. */
  sown?(draft: Draft & { store: string }): Partial<Draft>;
}

export interface Draft {
  appId: string;
  /** Without it, the head office's own. */
  store?: string | null;
  other?: string | null;
  state: number;
  lines: Line[];
  remark?: string | null;
  operatorId?: unknown;
  more?: More;
}

/** The conditions of a list, as texts from a form; those that are absent narrow nothing. */
export interface Search {
  appId: string;
  store?: string;
  other?: string;
  state?: string;
  /** A part of the number. */
  no?: string;
  startTime?: string;
  endTime?: string;
}

const merchants = () => [
  ...allStores(),
  ...ACCOUNTS.map(({ merchant }) => merchant),
  { merchantCode: "H101", merchantName: "屿上便利总仓" },
];

/** The name of a store, a head office or a supplier. */
export const nameOf = (code: string | null) =>
  merchants().find(({ merchantCode }) => merchantCode === code)?.merchantName ?? supplierOf(code)?.supplierName ?? null;

export const countOf = ({ lines }: Paper) => roundStock(lines.reduce((sum, { count }) => sum + count, 0));
export const amountOf = ({ lines }: Paper) =>
  roundStock(lines.reduce((sum, line) => sum + (line.amount ?? line.count * line.price), 0));

const withBelow = (category: Category): Category[] => [category, ...category.children.flatMap(withBelow)];

/** What a document's line says of its goods, under the keys that most replies use. */
export function goodsFacts({ appId, store }: Pick<Paper, "appId" | "store">, barcode: string) {
  const goods = goodsByBarcode(store, barcode);
  const { categories = [], brands = [], units = [] } = catalogueOf(appId) ?? {};
  return {
    goodsId: goods?.goodsId ?? null,
    goodsCode: goods?.goodsCode ?? null,
    goodsBarcode: barcode,
    goodsName: goods?.goodsName ?? "已删除的商品",
    goodsCategoryId: goods?.categoryId ?? null,
    goodsCategoryName:
      categories.flatMap(withBelow).find(({ categoryId }) => categoryId === goods?.categoryId)?.categoryName ?? null,
    goodsBrandId: goods?.goodsBrandId ?? null,
    goodsBrandName: brands.find(({ id }) => id === goods?.goodsBrandId)?.brandName ?? null,
    goodsUnitId: goods?.goodsUnitId ?? null,
    goodsUnitName: units.find(({ unitId }) => unitId === goods?.goodsUnitId)?.unitName ?? null,
    goodsPrice: goods?.goodsPrice ?? null,
    goodsCostPrice: goods?.goodsCostPrice ?? null,
    stock: goods?.stock ?? 0,
  };
}

const KINDS: Papers[] = [];
let isSeeded = false;

/** Makes the first papers of all kinds and their movements, when anything first asks. */
export function seedPapers() {
  if (isSeeded) return;
  isSeeded = true;
  for (const papers of KINDS) papers.sow();
}

/** The papers of one kind. */
export class Papers {
  private readonly papers: Paper[] = [];

  constructor(private readonly kind: Kind) {
    KINDS.push(this);
  }

  /** Newest first. */
  get all() {
    seedPapers();
    return this.papers
      .filter(({ state }) => state !== GONE)
      .sort((a, b) => b.createTime.localeCompare(a.createTime) || b.id - a.id);
  }

  /** By its number or its id. */
  find(key: unknown) {
    return this.all.find(({ id, no }) => no === key || String(id) === String(key));
  }

  search({ appId, store, other, state, no = "", startTime = "", endTime = "9" }: Search) {
    return this.all.filter(
      (paper) =>
        paper.appId === appId &&
        (!store || paper.store === store) &&
        (!other || paper.other === other) &&
        (!state || paper.state === Number(state)) &&
        paper.no.includes(no) &&
        paper.createTime.slice(0, 10) >= startTime.slice(0, 10) &&
        paper.createTime.slice(0, 10) <= endTime.slice(0, 10),
    );
  }

  create(draft: Draft): Paper | string {
    seedPapers();
    if (!catalogueOf(draft.appId)?.stores.has(draft.store || draft.appId)) return "门店不存在";
    const paper = this.paperOf(draft, timeText());
    const fault = this.faultOfLines(paper, draft.lines) ?? this.enter({ ...paper, state: NEW }, draft.state);
    if (fault) return fault;
    this.papers.push(paper);
    return paper;
  }

  /** Replaces a paper's lines, moves it to a state and books what that state does. After a refusal nothing has changed. */
  change(key: unknown, { state, lines }: { state?: number; lines?: Line[] }): Paper | string {
    const paper = this.find(key);
    if (!paper) return "单据不存在";
    if (lines && !this.kind.editable.includes(paper.state)) return "单据当前状态不能修改";
    const changed = { ...paper, lines: lines ?? paper.lines, updateTime: timeText() };
    const fault =
      (lines && this.faultOfLines(paper, lines)) ?? (state === undefined ? null : this.enter(changed, state));
    return fault ?? Object.assign(paper, changed, { state: state ?? paper.state });
  }

  private faultOfLines({ store }: Paper, lines: Line[]) {
    if (lines.length === 0) return "请选择商品";
    for (const { goodsBarcode, count, price } of lines) {
      const goods = goodsByBarcode(store, goodsBarcode);
      if (!goods) return `商品不存在：${goodsBarcode ?? ""}`;
      if (!Number.isFinite(count) || count < 0 || (count === 0 && !this.kind.counts && !this.kind.keepsZero))
        return `${goods.goodsName}数量有误`;
      if (!Number.isFinite(price) || price < 0) return `${goods.goodsName}价格有误`;
    }
    return new Set(lines.map(({ goodsBarcode }) => goodsBarcode)).size < lines.length ? "商品重复" : null;
  }

  private enter(paper: Paper, state: number) {
    if (!this.kind.states[state]?.from.includes(paper.state)) return "单据当前状态不能进行此操作";
    const moves = this.movesOf(paper, state);
    const short = moves.find(({ goods, change }) => roundStock(goods.stock + change) < 0 && change < 0);
    if (short) return `${short.goods.goodsName}库存不足`;
    for (const { store, goods, change, source } of moves) book(store, goods, change, source);
    return null;
  }

  private movesOf(paper: Paper, state: number) {
    const books = this.kind.states[state]?.books;
    const booking = typeof books === "function" ? books(paper) : books;
    const store = booking && paper[booking.side];
    if (!booking || !store) return [];
    const counts = new Map<StoredGoods, number>();
    for (const { goodsBarcode, count } of paper.lines) {
      const goods = goodsByBarcode(store, goodsBarcode);
      if (goods) counts.set(goods, (counts.get(goods) ?? 0) + count);
    }
    return [...counts].map(([goods, count]) => {
      const change = roundStock({ in: count, out: -count, counted: count - goods.stock }[booking.way]);
      return { store, goods, change, source: booking.source };
    });
  }

  private paperOf({ appId, store, other, state, lines, remark, operatorId, more }: Draft, time: string): Paper {
    const operator =
      ACCOUNTS.find((account) => account.operatorId === Number(operatorId)) ??
      ACCOUNTS.find((account) => account.appId === appId)!;
    const serial = String(this.papers.length + 1).padStart(4, "0");
    return {
      id: newId(),
      no: `${this.kind.prefix}${time.slice(0, 10).replaceAll("-", "")}${serial}`,
      state,
      appId,
      store: store || appId,
      other: other ?? null,
      lines,
      remark: remark ?? null,
      operatorId: operator.operatorId,
      operatorName: operator.operatorName,
      createTime: time,
      updateTime: time,
      more: more ?? {},
    };
  }

  /** See `seedPapers`. */
  sow() {
    const { prefix, seed, other, counts } = this.kind;
    for (const appId of new Set(ACCOUNTS.map((account) => account.appId))) {
      const stores = Object.values(STORES)
        .map(({ merchantCode }) => merchantCode)
        .filter((code) => catalogueOf(appId)!.stores.has(code));
      for (const [at, store] of stores.entries()) {
        const roll = dice(prefix + store);
        const shelf = goodsOf(store).filter(({ stock }) => stock >= 7);
        for (const [i, [daysAgo, state, more]] of seed.entries()) {
          const first = Math.floor(roll() * (shelf.length - 3));
          const lines = shelf.slice(first, first + 3).map(({ goodsBarcode, goodsCostPrice: price, stock }, n) => {
            if (counts) return { goodsBarcode, count: roundStock(stock + [0, -2, 1][n]!), price, more: { stock } };
            return { goodsBarcode, count: Math.ceil((stock * (1 + roll())) / 14), price };
          });
          const suppliers = suppliersOf(appId);
          const others = {
            supplier: suppliers[i % suppliers.length]?.supplierCode,
            store: stores.length > 1 ? stores[(at + 1) % stores.length] : appId,
            headOffice: appId,
          };
          const draft = { appId, store, other: other && others[other], state, lines, more: { ...more } };
          const paper = this.paperOf(
            { ...draft, ...this.kind.sown?.(draft) },
            timeAgo(daysAgo, 0.1 + (0.8 * (i + roll())) / seed.length),
          );
          this.papers.push(paper);
          for (const { goods, ...move } of this.statesUpTo(state).flatMap((passed) => this.movesOf(paper, passed))) {
            if (move.change) addHistory({ ...move, goodsBarcode: goods.goodsBarcode, createTime: paper.createTime });
          }
        }
      }
    }
  }

  /** The usual way to a state: each one comes from the last that its `from` names. */
  private statesUpTo(state: number): number[] {
    const before = this.kind.states[state]?.from.filter((one) => one !== state).pop() ?? NEW;
    return before === NEW ? [state] : [...this.statesUpTo(before), state];
  }
}
