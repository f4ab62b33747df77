/*
 * Offers the products of an enquiry in a scrollable sheet and reports the one that is pressed.
 * Selecting and cancelling are separate callbacks, and the sheet stays open until the caller
 * closes it.
 */
import { Touchable } from "kit/layers/Touchable";
import { FlatList } from "react-native";
import type { Product } from "../../../api/records/job";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { ProductTexts } from "./ProductPrice";
import { ProductSheet } from "./ProductSheet";

interface Props {
  products: readonly Product[];
  /**
   * Receives the product as it is in the list, without a quantity being chosen; `OrderInput`
   * closes the list and asks for the quantity next.
   */
  onSelected: (product: Product) => void;
  onClosed: () => void;
}

/** The list from which a product is added to an order. */
export function ProductsListModal({ products, onSelected, onClosed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // The position is a part of the key so that keys stay unique even if a code occurs twice: two
  // entries with the code A get "0 A" and "1 A".
  return (
    <ProductSheet
      look="COMMON_PRODUCTS_LIST"
      cancelTitle={texts.COMMON_PRODUCTS_LIST_CANCEL_BUTTON_TITLE_TEXT}
      onClosed={onClosed}
    >
      <FlatList
        style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_STYLE}
        contentContainerStyle={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_CONTAINER_BLOCK_STYLE}
        data={products}
        keyExtractor={(product, position) => `${position} ${product.code}`}
        renderItem={({ item }) => (
          <Touchable
            style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_BLOCK_STYLE}
            onPress={() => onSelected(item)}
          >
            <ProductTexts look="COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM" product={item} />
          </Touchable>
        )}
      />
    </ProductSheet>
  );
}
