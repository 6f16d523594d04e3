/** goods_spu_type: the kind of a dish. */
export const SpuType = { standard: 0, setMeal: 1, weighed: 2 } as const;

/** goods_status and sku_status. */
export const SaleStatus = { onSale: 0, offShelf: 1, soldOut: 2 } as const;

/** The flags of sale channels and of 必选商品, where 0 means yes. */
export const Flag = { yes: 0, no: 1 } as const;
