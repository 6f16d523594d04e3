import { Digits, readJson, writeJson } from "#/utils/json";

/** How one JSON value is read and written. `row` is the whole JSON object that contains it. */
export interface Field<T> {
  read(json: unknown, where: string, row?: Row): T;
  write(value: T): unknown;
}
export type Row = Record<string, unknown>;

export const fail = (where: string, wanted: string, json: unknown): never => {
  throw new TypeError(`${where}: ${wanted} expected, got ${json === null ? "null" : typeof json}`);
};

const scalar = <T>(wanted: string, fits: (json: unknown) => boolean): Field<T | null> => ({
  read: (json, where) => (json == null ? null : fits(json) ? (json as T) : fail(where, wanted, json)),
  write: (value) => value,
});

export const text = scalar<string>("text", (json) => typeof json === "string");
/** A whole number. */
export const int = scalar<number>("whole number", Number.isSafeInteger);
/** Any number: 12 as well as 12.5. */
export const real = scalar<number>("number", Number.isFinite);
export const bool = scalar<boolean>("boolean", (json) => typeof json === "boolean");
/** Any value, kept as it came. */
export const any = scalar<unknown>("value", () => true);
export type Id = number | Digits | null;
/** An id: a whole number of any length. */
export const id = scalar<number | Digits>(
  "whole number",
  (json) => json instanceof Digits || Number.isSafeInteger(json),
);
/** An id that some backends send as digits in a text; an empty text is none. */
export const idOf: Field<Id> = {
  read: (json, where) => {
    const digits = typeof json === "string" && /^\s*\+?(-?)0*(\d+)\s*$/.exec(json);
    return json === "" ? null : id.read(digits ? readJson(`${digits[1]}${digits[2]}`) : json, where);
  },
  write: (value) => value,
};
/** The text form of whatever arrives. */
export const textOf: Field<string | null> = {
  read: (json) => (json == null ? null : String(json)),
  write: (value) => value,
};

/** A number that some backends send as text, also as ".5" or "5E-1"; an empty text is none. */
export const realOf: Field<number | null> = {
  read: (json, where) => {
    const number = typeof json === "string" && /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i.test(json) ? Number(json) : json;
    return json === "" ? null : real.read(number, where);
  },
  write: (value) => value,
};

/** Gives a field a default for when it is missing or null. A function creates a fresh default each time, and may read the row. */
export const or = <T>(field: Field<T | null>, missing: T | ((row: Row) => T)): Field<T> => ({
  read: (json, where, row) => field.read(json, where) ?? (missing instanceof Function ? missing(row ?? {}) : missing),
  write: field.write,
});
/** The same field, whose key is left out when there is nothing to write. */
export const sparse = <T>(field: Field<T>): Field<T> => ({
  read: field.read,
  write: (value) => field.write(value) ?? undefined,
});
/** The same field, read but never written. */
export const readOnly = <T>(field: Field<T>): Field<T> => ({ read: field.read, write: () => undefined });

export type RecordClass = (new () => { toJson(): unknown }) & { fromJson(json: unknown): unknown };
/** A record inside a record. */
export const part = <C extends RecordClass>(type: () => C): Field<InstanceType<C> | null> => ({
  read: (json) => (json == null ? null : (type().fromJson(json) as InstanceType<C>)),
  write: (value) => value?.toJson() ?? null,
});
/** A list, without its null items. */
export const list = <T>(item: Field<T | null>): Field<T[] | null> => ({
  read: (json, where) => {
    if (json == null) return null;
    if (!Array.isArray(json)) return fail(where, "list", json);
    return json.flatMap((one, i) => {
      const value = one == null ? null : item.read(one, `${where}[${i}]`);
      return value === null ? [] : [value];
    });
  },
  write: (value) => value?.map(item.write) ?? null,
});

/** The same record or list, for which the backend sends "" where there is none. */
export const orBlank = <T>(field: Field<T | null>): Field<T | null> => ({
  read: (json, where, row) => field.read(json === "" ? null : json, where, row),
  write: field.write,
});
/** A record that travels as JSON text inside a text; "" is none. */
export const jsonText = <T>(field: Field<T | null>): Field<T | null> => ({
  read: (json, where) => {
    const inner = text.read(json, where);
    return field.read(inner ? readJson(inner) : null, where);
  },
  write: (value) => (value === null ? null : writeJson(field.write(value))),
});
/** A list that travels as JSON text inside a text; "" and an unreadable text are none. */
export const jsonTextList = <T>(item: Field<T | null>): Field<T[] | null> => {
  const field = jsonText(list(item));
  return {
    read: (json, where) => {
      try {
        return field.read(json, where);
      } catch {
        return null;
      }
    },
    write: field.write,
  };
};

// biome-ignore lint/suspicious/noExplicitAny: fields of every type stand side by side in a declaration
export type Fields = Record<string, Field<any>>;
type Camel<K> = K extends `${infer A}_${infer B}` ? `${A}${Capitalize<Camel<B>>}` : K;
type Values<F extends Fields> = { [K in keyof F as Camel<K>]: F[K] extends Field<infer T> ? T : never };
const camel = (key: string) => key.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

/**
 * A record class whose members, reader and writer come from one declaration of its JSON keys, in their order. The key `goods_id`
 * is the member goodsId. Declare only what something reads or sends on. `parent` gives it methods that several records share.
 */
export function record<F extends Fields, P extends object = object>(fields: F, parent: new () => P = Object as never) {
  const columns = Object.entries(fields).map(([key, field]) => ({ key, name: camel(key), field }));
  class Base extends (parent as new () => object) {
    constructor(values?: Partial<Values<F>>) {
      super();
      const self = this as Row;
      for (const { name, field } of columns) self[name] = field.read(undefined, name);
      if (values) Object.assign(self, values);
    }
    static fromJson<T>(this: new () => T, json: unknown): T {
      if (typeof json !== "object" || json === null) return fail(this.name, "object", json);
      const one = new this() as Row;
      const row = json as Row;
      for (const { key, name, field } of columns) one[name] = field.read(row[key], `${this.name}.${key}`, row);
      return one as T;
    }
    toJson(): Row {
      return Object.fromEntries(columns.map(({ key, name, field }) => [key, field.write((this as Row)[name])]));
    }
  }
  return Base as unknown as {
    new (values?: Partial<Values<F>>): P & Values<F> & { toJson(): Row };
    fromJson<T>(this: new () => T, json: unknown): T;
  };
}

const RECEIVED = Symbol("received");

/** A record that goes back to its backend: it is written with every key that came with it, declared or not. */
export function wholeRecord<F extends Fields, P extends object = object>(fields: F, parent?: new () => P) {
  const Base = record(fields, parent);
  const { fromJson } = Base;
  const { toJson } = Base.prototype;
  Base.fromJson = function <T>(this: new () => T, json: unknown): T {
    return Object.assign(fromJson.call(this, json) as object, { [RECEIVED]: json }) as T;
  };
  Base.prototype.toJson = function (this: Row & { [RECEIVED]?: Row }) {
    const row = { ...this[RECEIVED] };
    for (const [key, value] of Object.entries(toJson.call(this))) {
      // A key that its field does not write keeps the received value, unless the member has been cleared since.
      const wasEmptied = this[camel(key)] === null && fields[key]?.read(row[key], key, row) !== null;
      if (value !== undefined) row[key] = value;
      else if (wasEmptied) delete row[key];
    }
    return row;
  };
  return Base;
}
