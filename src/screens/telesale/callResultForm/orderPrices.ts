import type { OrderLine, Product } from "../../../api/records/job";
import { MoneyHelper } from "../../../helpers/MoneyHelper";

const readNumber = (value: unknown) => Number.parseFloat(String(value ?? ""));
const discountOf = ({ discount }: Product) => String(discount ?? "");
const originPrice = ({ price }: Product) => readNumber(price);

function discountedPrice(product: Product): number {
  const price = originPrice(product);
  const discount = discountOf(product);
  if (!discount) return price;
  return discount.includes("%")
    ? price * (1 - readNumber(discount.replaceAll("%", "")) / 100)
    : price - readNumber(discount);
}

export const shouldShowOriginPrice = (product: Product) => discountOf(product) !== "";

/** The discount as text: a percentage unchanged, an amount formatted like a price. */
export function getDiscount(product: Product): string {
  const discount = discountOf(product);
  return discount.includes("%") ? discount : MoneyHelper.toString(readNumber(discount));
}

/** Formatted prices. A price that cannot be calculated is an empty string. */
export interface Prices {
  price: string;
  /** The price without the discounts; null if no product has a discount. */
  originPrice: string | null;
}

/** The total of an order. */
export function getOrderPrices(lines: readonly OrderLine[]): Prices {
  const sumOf = (unitPrice: (product: Product) => number) =>
    MoneyHelper.toString(lines.reduce((sum, line) => sum + unitPrice(line) * Number(line.quantity), 0));
  return {
    price: sumOf(discountedPrice),
    originPrice: lines.some(shouldShowOriginPrice) ? sumOf(originPrice) : null,
  };
}

export const getProductPrices = (product: Product, quantity = 1) =>
  getOrderPrices([{ ...product, quantity }]);
