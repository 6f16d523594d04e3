import { formatDate } from "#/utils/date_util";

export interface Region {
  merchant_code: string;
  region_id: number;
  region_name: string;
  region_status: number;
}

/** A table as the catering backend keeps it. */
export interface Table {
  merchant_code: string;
  table_id: number;
  table_name: string;
  /** Its seats. */
  table_num: number;
  region_id: number;
  region_name: string;
  table_status: number;
  turnover_rate_status: number;
  create_time: string;
  /** 0 idle, 2 in use. */
  business_status: number;
  order_no: string | null;
  /** When its guests sat down. */
  opened: Date | null;
  store_codes: { codeUrl: string; store_code_val: string }[];
  /** Other guests at the same table, each with an order of their own. */
  child_tables: Table[];
}

/** The areas of a restaurant, with the seats of their tables. */
const AREAS: [name: string, letter: string, seats: number[]][] = [
  ["大厅", "A", [2, 2, 4, 4, 4, 4, 4, 4, 6, 6, 2, 2]],
  ["包间", "B", [8, 8, 10, 12]],
  ["露台", "C", [4, 4, 2, 2]],
];

const regions: Region[] = [];
const tables: Table[] = [];
let lastId = 0;

export function newTable(region: Region, table_name: string, table_num: number): Table {
  return {
    merchant_code: region.merchant_code,
    table_id: ++lastId,
    table_name,
    table_num,
    region_id: region.region_id,
    region_name: region.region_name,
    table_status: 0,
    turnover_rate_status: 0,
    create_time: formatDate(new Date()),
    business_status: 0,
    order_no: null,
    opened: null,
    store_codes: [],
    child_tables: [],
  };
}

let lastRegion = 0;

export function addRegion(merchant_code: string, region_name: string) {
  const region: Region = { merchant_code, region_id: ++lastRegion, region_name, region_status: 0 };
  regions.push(region);
  return region;
}

for (const merchant_code of ["S001", "S002"]) {
  for (const [region_name, letter, seats] of AREAS) {
    const region = addRegion(merchant_code, region_name);
    tables.push(...seats.map((count, i) => newTable(region, `${letter}${i + 1}`, count)));
  }
}
for (const shared of tables.filter(({ table_name }) => table_name === "A9")) {
  shared.child_tables.push(newTable(regions.find((one) => one.region_id === shared.region_id)!, "A9-1", 2));
}

export const regionsOf = (merchantCode: string) => regions.filter((one) => one.merchant_code === merchantCode);
/** A store's tables, whoever sits there. */
export const tablesIn = (merchantCode: string) => tables.filter((one) => one.merchant_code === merchantCode);

export const addTables = (...made: Table[]) => void tables.push(...made);

const take = <T>(list: T[], one: T) => void list.splice(list.indexOf(one), list.includes(one) ? 1 : 0);
export const removeRegion = (region: Region) => take(regions, region);
/** Takes away a table, or a part of one that others sat at. */
export function removeTable(table: Table) {
  take(tables, table);
  for (const { child_tables } of tables) take(child_tables, table);
}

/** The table on which a printed code lies. */
export const tableWithCode = (code: unknown) =>
  tables.find(({ store_codes }) => store_codes.some(({ store_code_val }) => store_code_val === code));

/** Guests sit down, or their next order takes the place of the last one. */
export function seat(table: Table, orderNo: string, at = new Date()) {
  table.business_status = 2;
  table.order_no = orderNo;
  table.opened ??= at;
}

/** The guests have left. */
export function leave(table: Table) {
  Object.assign(table, { business_status: 0, order_no: null, opened: null });
}

/** The table as its orders name it. */
export const placeOf = ({ region_id, region_name, table_id, table_name }: Table) => ({
  table_region_id: region_id,
  table_region_name: region_name,
  table_id,
  table_name,
});

/** A table as it is sent. */
export const shown = ({ opened, child_tables, ...table }: Table): object => ({
  ...table,
  open_table_time: opened && Math.floor((Date.now() - opened.getTime()) / 60_000),
  child_tables: child_tables.map(shown),
});
