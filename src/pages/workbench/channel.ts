/** The sales channels that a store can be bound to, by their `channel_type`. */
export const CHANNEL = { meituan: 2, eleme: 3, meituanGroup: 4, douyin: 5 };
