import { formatDate } from "#/utils/date_util";
import { ACCOUNTS, type Account } from "./accounts";

/** A printed pay code. It is empty until a store binds it. */
export interface Plate {
  cacheKey: string;
  merchant: Account["merchant"] | null;
  /** The cashier whose plate it is. */
  operator?: Pick<Account, "operatorId" | "operatorName">;
  modifyTime: string;
}

export const plateAddress = (cacheKey: string) => `https://pay.example.com/pay?code=${cacheKey}`;

const plate = (number: number, merchant: Plate["merchant"], operator?: Account): Plate => ({
  cacheKey: String(88_260_000 + number),
  merchant,
  operator,
  modifyTime: formatDate(new Date(2025, 2, 18, 10)),
});

export const PLATES: Plate[] = [
  ...ACCOUNTS.flatMap((account, i) => [
    plate(10 * i + 11, account.merchant),
    plate(10 * i + 12, account.merchant, account),
  ]),
  ...Array.from({ length: 12 }, (_, i) => plate(101 + i, null)),
];
