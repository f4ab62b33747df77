/*
 * Shows prices and product descriptions for the order, the list of products and the details sheet.
 * The amounts come from `orderPrices`; the caller's `look` selects the text styles.
 */
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { Product } from "../../../api/records/job";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";
import { getDiscount, getProductPrices, type Prices, shouldShowOriginPrice } from "./orderPrices";

/**
 * The prices arrive as ready values, so that callers can spread the result of `getProductPrices`
 * or `getOrderPrices` into the component.
 */
interface Props extends Prices {
  look: NameWith<"PRICE_DISCOUNTED_TEXT_STYLE">;
  style?: StyleProp<ViewStyle>;
}

/**
 * Either price may be missing or empty; its text is then left out, and the other one still
 * appears.
 */
export function ProductPrice({ look, price, originPrice, style }: Props) {
  const theme = useTheme();
  return (
    <View style={[theme.COMMON_PRODUCTS_PRICE_BLOCK_STYLE, style]}>
      {price ? <Text style={theme[`${look}_PRICE_DISCOUNTED_TEXT_STYLE`]}>{price}</Text> : null}
      {originPrice ? <Text style={theme[`${look}_PRICE_ORIGIN_TEXT_STYLE`]}>{originPrice}</Text> : null}
    </View>
  );
}

/** The name, the discount and the unit price of a product. */
export function ProductTexts({ look, product }: { look: NameWith<"DISCOUNT_TEXT_STYLE">; product: Product }) {
  // The prices are requested without a quantity here, unlike on the confirming button of the
  // details sheet, which passes the chosen one.
  const theme = useTheme();
  return (
    <>
      <Text style={theme[`${look}_NAME_TEXT_STYLE`]}>{product.name}</Text>
      {shouldShowOriginPrice(product) ? (
        <Text style={theme[`${look}_DISCOUNT_TEXT_STYLE`]}>{`(-${getDiscount(product)})`}</Text>
      ) : null}
      <ProductPrice look={look} {...getProductPrices(product)} />
    </>
  );
}
