import { STORES } from "./accounts";

// What the shops sell and keep in stock. Categories, brands and units belong to a head office; each of its stores has the goods with
// prices and stock of its own.

export interface Category {
  categoryId: number;
  parentCategoryId: number;
  categoryName: string;
  categoryCode: string;
  children: Category[];
}
export interface Brand {
  id: number;
  brandName: string;
  brandEncoded: string;
}
export interface Unit {
  unitId: number;
  unitName: string;
}
/** A larger pack of the same goods. */
export interface Package {
  goodsPackageId: number;
  goodsUnitId: number;
  packageFactor: number;
  goodsBarcode: string;
  packageName: string;
  goodsPrice: number;
}
export interface StoredGoods {
  goodsId: number;
  goodsCode: string;
  goodsBarcode: string;
  categoryId: number;
  goodsBrandId: number;
  goodsUnitId: number;
  goodsName: string;
  goodsPrice: number;
  goodsCostPrice: number;
  /** Kept as the text that was sent, unchecked. */
  memberPrice: string | null;
  /** 0 on sale, 1 sold out, 2 and 3 on the way out. */
  goodsStatus: number;
  isWeighed: boolean;
  stock: number;
  packages: Package[];
  createTime: string;
  /** What the forms keep beside it, as it was sent. */
  more: Record<string, string>;
}

export interface Catalogue {
  appId: string;
  categories: Category[];
  brands: Brand[];
  units: Unit[];
  /** Each store's goods, by its code. */
  stores: Map<string, StoredGoods[]>;
}

let lastId = 100;
export const newId = () => ++lastId;

/** A number as EAN-13 codes end: with the digit that proves the others. */
export function withCheckDigit(digits: string) {
  const sum = [...digits].reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

interface Row {
  status?: number;
  member?: string;
  weighed?: boolean;
  /** Pieces in the large pack, and its price. */
  pack?: [unit: string, pieces: number, price: number];
  spec?: string;
}
/** Name, brand, unit, price, cost and stock; then what few goods have. */
type Shelf = [string, string, string, number, number, number, Row?][];
/** Goods by category, some of them in categories below it. */
type Shelves = Record<string, Shelf | Record<string, Shelf>>;

/** Nine fruits in five forms: a category that takes three pages. */
const SWEETS: Shelf = ["芒果", "杨梅", "青梅", "草莓", "蜜桃", "凤梨", "山楂", "金桔", "葡萄"].flatMap((fruit, i) =>
  Object.entries({ "干 80g": 12.8, "软糖 60g": 6.5, "硬糖 45g": 4.5, "果冻 200g": 5.9, "棒棒糖 12g": 1.5 }).map(
    ([form, price], j): Shelf[number] => [
      fruit + form,
      "阿嬷家",
      "袋",
      price,
      Math.round(price * 60) / 100,
      24 + 7 * i + 3 * j,
    ],
  ),
);

const SHOP: Shelves = {
  饮料: {
    饮用水: [
      ["鹭江饮用天然水 550ml", "鹭江", "瓶", 2, 1.05, 168, { pack: ["箱", 24, 42], member: "1.8" }],
      ["鹭江饮用天然水 1.5L", "鹭江", "瓶", 4, 2.2917, 46, { pack: ["箱", 12, 45] }],
      ["岩泉气泡水 白桃味 480ml", "岩泉", "瓶", 5.5, 3.2, 37],
    ],
    茶饮果汁: [
      ["一叶冷泡乌龙茶 500ml", "一叶", "瓶", 5, 2.9, 84, { pack: ["箱", 15, 70] }],
      ["一叶茉莉花茶 无糖 500ml", "一叶", "瓶", 5, 2.9, 62, { member: "4.5" }],
      ["椰岛风椰子汁 245ml", "椰岛风", "罐", 4.5, 2.8, 71, { pack: ["箱", 24, 99] }],
      ["椰岛风芒果汁 310ml", "椰岛风", "罐", 4, 2.4, 0, { status: 1 }],
      ["金桔柠檬饮 600ml", "椰岛风", "瓶", 6, 3.5, 25, { status: 2 }],
    ],
    乳品: [
      ["海屿牧场纯牛奶 250ml", "海屿牧场", "盒", 3.5, 2.45, 96, { pack: ["箱", 16, 52], member: "3.2" }],
      ["海屿牧场原味酸奶 200g", "海屿牧场", "杯", 6.8, 4.3, 28],
      ["海屿牧场鲜牛奶 950ml", "海屿牧场", "盒", 16.9, 12.2, 9, { member: "15." }],
    ],
  },
  零食: {
    饼干糕点: [
      ["阿嬷家馅饼 绿豆味 6枚", "阿嬷家", "盒", 18, 11.5, 32, { spec: "240g/盒" }],
      ["阿嬷家凤梨酥 8枚", "阿嬷家", "盒", 25.8, 16, 21, { spec: "320g/盒" }],
      ["麦田苏打饼干 400g", "麦田", "袋", 9.9, 6.4, 44],
    ],
    坚果炒货: [
      ["海盐腰果 150g", "麦田", "袋", 19.9, 13.6, 26],
      ["五香瓜子 260g", "麦田", "袋", 8.5, 5.2, 53],
      ["琥珀核桃仁 100g", "麦田", "袋", 15.8, 10.4, 4, { status: 3 }],
    ],
    薯片膨化: [["麦田薯片 海苔味 70g", "麦田", "袋", 6.5, 4.1, 65, { pack: ["箱", 20, 118] }]],
  },
  方便速食: [
    ["沙茶面 碗装 112g", "阿嬷家", "碗", 6.5, 4.2, 58, { pack: ["箱", 12, 72] }],
    ["红烧牛肉面 袋装 105g", "麦田", "袋", 3, 1.9, 120, { pack: ["箱", 24, 66] }],
    ["自热小火锅 405g", "麦田", "盒", 22.9, 15.5, 14],
  ],
  水果: [
    ["漳州香蕉", "", "千克", 7.96, 4.8, 23.65, { weighed: true }],
    ["平和蜜柚", "", "千克", 9.9, 5.6, 41.2, { weighed: true }],
  ],
  日用百货: {
    纸品: [
      ["白鹭抽纸 3层120抽", "白鹭", "包", 4.9, 3.1, 88, { pack: ["提", 6, 26.9] }],
      ["白鹭手帕纸 10包", "白鹭", "条", 6.9, 4.2, 35],
    ],
    雨具: [["折叠晴雨伞", "", "把", 29.9, 16.5, 12]],
  },
  糖果蜜饯: SWEETS,
  节日礼盒: {},
};

const KITCHEN: Shelves = {
  海鲜水产: [
    ["冰鲜巴浪鱼", "", "千克", 26, 21, 18.5, { weighed: true }],
    ["海蛎（去壳）", "", "千克", 58, 46, 12.3, { weighed: true }],
    ["鱿鱼", "", "千克", 48, 39.5, 9.8, { weighed: true }],
  ],
  粮油调味: {
    米面: [["东北大米 25kg", "谷满仓", "袋", 148, 126, 11]],
    调味: [
      ["沙茶酱 3kg", "阿嬷家", "桶", 66, 52, 8],
      ["生抽酱油 1.9L", "鲜味居", "瓶", 21.5, 16.8, 24, { pack: ["箱", 6, 120] }],
      ["花生油 5L", "谷满仓", "桶", 139, 118, 7],
    ],
  },
  酒水: [
    ["鹭岛啤酒 500ml", "鹭岛", "瓶", 8, 4.2, 240, { pack: ["箱", 12, 88] }],
    ["椰岛风椰子汁 245ml", "椰岛风", "罐", 6, 2.8, 72, { pack: ["箱", 24, 130] }],
  ],
};

function catalogue(appId: string, shelves: Shelves, storeCodes: string[]): Catalogue {
  const made: Catalogue = { appId, categories: [], brands: [], units: [], stores: new Map() };
  const brandOf = (brandName: string) => {
    if (!brandName) return 0;
    const known = made.brands.find((brand) => brand.brandName === brandName);
    return (known ?? add(made.brands, { id: newId(), brandName, brandEncoded: String(lastId) })).id;
  };
  const unitOf = (unitName: string) =>
    (made.units.find((unit) => unit.unitName === unitName) ?? add(made.units, { unitId: newId(), unitName })).unitId;

  const goods: StoredGoods[] = [];
  for (const [name, below] of Object.entries(shelves)) {
    const top = addCategory(made, name);
    const shelf = Array.isArray(below) ? [[name, below] as const] : Object.entries(below);
    for (const [subName, rows] of shelf) {
      const { categoryId } = rows === below ? top : addCategory(made, subName, top);
      for (const [goodsName, brand, unit, goodsPrice, goodsCostPrice, stock, more = {}] of rows) {
        const goodsId = newId();
        const number = String(goodsId).padStart(5, "0");
        goods.push({
          goodsId,
          goodsCode: `SP${number}`,
          goodsBarcode: withCheckDigit(`6923450${number}`),
          categoryId,
          goodsBrandId: brandOf(brand),
          goodsUnitId: unitOf(unit),
          goodsName,
          goodsPrice,
          goodsCostPrice,
          memberPrice: more.member ?? null,
          goodsStatus: more.status ?? 0,
          isWeighed: more.weighed ?? false,
          stock,
          packages: more.pack
            ? [
                {
                  goodsPackageId: newId(),
                  goodsUnitId: unitOf(more.pack[0]),
                  packageFactor: more.pack[1],
                  goodsBarcode: withCheckDigit(`6923451${number}`),
                  packageName: `${goodsName} 整${more.pack[0]}`,
                  goodsPrice: more.pack[2],
                },
              ]
            : [],
          createTime: "2025-03-18 09:20:00",
          more: more.spec ? { goodsSpecInfo: more.spec } : {},
        });
      }
    }
  }
  // What goods get that were given none. It can't be changed.
  made.categories.push({ ...newCategory("默认类别", 0), categoryId: 0 });
  for (const code of storeCodes) made.stores.set(code, structuredClone(goods));
  return made;
}

function add<T>(list: T[], one: T) {
  list.push(one);
  return one;
}

const newCategory = (categoryName: string, parentCategoryId: number): Category => ({
  categoryId: newId(),
  parentCategoryId,
  categoryName,
  categoryCode: String(lastId),
  children: [],
});

/** Puts a new category below another one, or at the top. */
export function addCategory({ categories }: Catalogue, name: string, parent?: Category) {
  return add(parent?.children ?? categories, newCategory(name, parent?.categoryId ?? 0));
}

const CATALOGUES = [
  catalogue("H101", SHOP, ["H101", STORES.shop.merchantCode]),
  catalogue("H001", KITCHEN, [
    "H001",
    ...[STORES.zhongshan, STORES.binjiang, STORES.campus].map(({ merchantCode }) => merchantCode),
  ]),
];

export const catalogueOf = (appId: string) => CATALOGUES.find((one) => one.appId === appId);

/** The goods of a store, which whoever buys, sells, moves or counts them changes in place. */
export const goodsOf = (merchantCode: string) =>
  CATALOGUES.map(({ stores }) => stores.get(merchantCode)).find((goods) => goods) ?? [];

/** What the public goods library knows. */
export const LIBRARY: Record<string, { productName: string; productPrice: string }> = {
  [withCheckDigit("692410012345")]: { productName: "清凉薄荷糖 35g", productPrice: "7.50" },
  [withCheckDigit("692410012346")]: { productName: "九制陈皮 60g", productPrice: "12.80" },
};
