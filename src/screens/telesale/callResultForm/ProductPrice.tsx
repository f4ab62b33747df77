import { Text, View } from "react-native";
import type { Product } from "../../../api/records/job";
import { useTheme } from "../../../themes/useTheme";
import { getDiscount, shouldShowOriginPrice } from "./orderPrices";

interface Props {
  price: string;
  /** The price before discounts, where there are any. */
  originPrice: string | null;
  alignRight?: boolean;
}

export function ProductPrice({ price, originPrice, alignRight = false }: Props) {
  const theme = useTheme();
  return (
    <View
      style={[
        theme.COMMON_PRODUCTS_PRICE_BLOCK_STYLE,
        alignRight && theme.COMMON_PRODUCTS_PRICE_BLOCK_RIGHT_STYLE,
      ]}
    >
      {price ? (
        <Text style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_PRICE_DISCOUNTED_TEXT_STYLE}>
          {price}
        </Text>
      ) : null}
      {originPrice ? (
        <Text style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_PRICE_ORIGIN_TEXT_STYLE}>
          {originPrice}
        </Text>
      ) : null}
    </View>
  );
}

export function ProductDiscount({ product }: { product: Product }) {
  const theme = useTheme();
  if (!shouldShowOriginPrice(product)) return null;
  return (
    <Text style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_DISCOUNT_TEXT_STYLE}>
      {`(-${getDiscount(product)})`}
    </Text>
  );
}
