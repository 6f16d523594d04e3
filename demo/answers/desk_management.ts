import { type Answers, ok, pageOf, type Question, refused } from "../answer";
import { storeOf, storesOf } from "../data/accounts";
import { findOrder } from "../data/orders";
import { findTable, tablesOf } from "../data/seated_tables";
import {
  addRegion,
  addTables,
  leave,
  newTable,
  placeOf,
  regionsOf,
  removeRegion,
  removeTable,
  seat,
  shown,
  tableWithCode,
} from "../data/tables";

const UNKNOWN_STORE = "门店不存在";
const UNKNOWN_TABLE = "桌台不存在";
const TAKEN = "桌台正在使用中";

/** The table of the signed-in merchant's that a request names; some requests don't say in which store it stands. */
const tableOf = ({ account, params }: Question, id: unknown) =>
  findTable(storesOf(account, params.merchant_code) ?? [], id);

const isCount = (value: unknown, most: number) =>
  Number.isInteger(value) && Number(value) >= 1 && Number(value) <= most;

export default {
  "catering table/region/list": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    if (!store) return refused(UNKNOWN_STORE);
    const { rows, frame } = pageOf(regionsOf(store), params);
    return ok({ ...frame, list: rows });
  },

  "catering table/list": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    if (!store) return refused(UNKNOWN_STORE);
    const { region_id, business_status, table_name } = params;
    const found = tablesOf(store).filter(
      (table) =>
        (region_id == null || table.region_id === region_id) &&
        (business_status == null || table.business_status === business_status) &&
        table.table_name.includes(table_name ?? ""),
    );
    const { rows, frame } = pageOf(found, params);
    // The real list may hold nulls.
    return ok({ ...frame, list: rows.length ? [...rows.map(shown), null] : [] });
  },

  /** The guests have left; whoever has not paid can't. */
  "catering table/business/status": (question) => {
    const tables = (question.params.table_ids as unknown[]).map((id) => tableOf(question, id));
    for (const table of tables) {
      if (!table) return refused(UNKNOWN_TABLE);
      const order = findOrder(table.order_no ?? "");
      if (order && order.pay_status !== 1) return refused("该桌台还有未结账的订单");
    }
    for (const table of tables) {
      leave(table!);
      if (/-\d+$/.test(table!.table_name)) removeTable(table!);
    }
    return ok();
  },

  "catering table/share": (question) => {
    const { table_id, table_num } = question.params;
    const table = tableOf(question, table_id);
    const region = table && regionsOf(table.merchant_code).find((one) => one.region_id === table.region_id);
    if (!region) return refused(UNKNOWN_TABLE);
    if (!isCount(table_num, 9999)) return refused("就餐人数不正确");
    const numbers = table.child_tables.map((one) => Number(one.table_name.split("-").pop()));
    const child = newTable(region, `${table.table_name}-${Math.max(0, ...numbers) + 1}`, table_num);
    table.child_tables.push(child);
    return ok(shown(child));
  },

  /** The order of one table moves to another. Before the first order there is nothing to move. */
  "catering table/turntable": (question) => {
    const from = tableOf(question, question.params.turntable_id);
    const to = tableOf(question, question.params.table_id);
    if (!from || !to) return refused(UNKNOWN_TABLE);
    if (to.business_status !== 0) return refused(TAKEN);
    const order = findOrder(from.order_no ?? "");
    if (!order) return ok();
    if (order.order_table) order.order_table.table = placeOf(to);
    seat(to, order.order_no, from.opened ?? undefined);
    leave(from);
    return ok();
  },

  "catering table/region/save": ({ account, params }) => {
    const store = storeOf(account, params.merchant_codes);
    if (!store) return refused(UNKNOWN_STORE);
    const name = String(params.region_name ?? "").trim();
    if (!name) return refused("请输入区域名称");
    if (regionsOf(store).some((one) => one.region_name === name)) return refused("区域名称已存在");
    addRegion(store, name);
    return ok();
  },

  "catering table/region/del": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    const region = store && regionsOf(store).find((one) => String(one.region_id) === params.region_ids);
    if (!region) return refused("区域不存在");
    if (tablesOf(store).some((one) => one.region_id === region.region_id)) return refused("请先删除该区域的桌台");
    removeRegion(region);
    return ok();
  },

  /** Makes a table, a run of them, or changes the one that is named. */
  "catering table/save": (question) => {
    const { account, params } = question;
    const { table_id, table_num, region_id, batch_add_type, batch_add_cnt, batch_begin_num } = params;
    const store = storeOf(account, params.merchant_code);
    const region = store && regionsOf(store).find((one) => one.region_id === region_id);
    if (!region) return refused("请选择区域");
    if (!isCount(table_num, 9999)) return refused("桌台人数不正确");
    const isBatch = batch_add_type === 1;
    if (isBatch && !(isCount(batch_add_cnt, 9999) && isCount(batch_begin_num, 99_999_999)))
      return refused("桌台数量不正确");
    const names = isBatch
      ? Array.from({ length: batch_add_cnt }, (_, i) => `${region.region_name}${batch_begin_num + i}`)
      : [String(params.table_name ?? "").trim()];
    if (!names[0]) return refused("请输入桌台名称");
    const taken = tablesOf(store).find((one) => one.table_id !== table_id && names.includes(one.table_name));
    if (taken) return refused(`桌台名称已存在：${taken.table_name}`);
    if (table_id == null) {
      addTables(...names.map((name) => newTable(region, name, table_num)));
      return ok();
    }
    const table = tableOf(question, table_id);
    if (!table) return refused(UNKNOWN_TABLE);
    const { region_name } = region;
    Object.assign(table, { table_name: names[0], table_num, region_id, region_name });
    return ok();
  },

  "catering table/del": (question) => {
    const table = tableOf(question, question.params.table_ids);
    if (!table) return refused(UNKNOWN_TABLE);
    if ([table, ...table.child_tables].some((one) => one.business_status !== 0)) return refused(TAKEN);
    removeTable(table);
    return ok();
  },

  "catering code/bind": (question) => {
    const { code, table_id } = question.params;
    const table = tableOf(question, table_id);
    if (!table) return refused(UNKNOWN_TABLE);
    const owner = tableWithCode(code);
    if (owner) return refused(`桌码已绑定${owner.table_name}`);
    table.store_codes.unshift({ codeUrl: "", store_code_val: code });
    return ok();
  },

  "catering code/unbind": (question) => {
    const table = tableWithCode(question.params.code);
    if (!table || tableOf(question, table.table_id) !== table) return refused("桌码未绑定");
    table.store_codes = table.store_codes.filter(({ store_code_val }) => store_code_val !== question.params.code);
    return ok();
  },
} satisfies Answers;
