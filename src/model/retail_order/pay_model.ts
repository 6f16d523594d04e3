/** What is to be collected. Amounts are texts in yuan, sent as they are; "" is none. */
export interface PayModel {
  totalAmount: string;
  /** The part of the total that takes no discount. */
  unDiscountAmount: string;
  /** The store that collects; "" is the signed-in merchant. */
  merchantCode: string;
  orderRemark: string;
}
