/*
 * Lets the agent set how many pieces of one product are ordered, with the price for that quantity
 * on the confirming button. The quantity is local state until that button is pressed; then a copy
 * of the product with the new quantity goes to `onDone`. The caller stores it and closes the
 * sheet.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import type { OrderLine } from "../../../api/records/job";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { getProductPrices } from "./orderPrices";
import { ProductPrice, ProductTexts } from "./ProductPrice";
import { ProductSheet } from "./ProductSheet";

interface Props {
  product: OrderLine;
  /** Whether closing returns to the list of products. */
  hasBack: boolean;
  /**
   * Receives the product with the chosen quantity. The sheet does not close itself, so the caller
   * has to do that here.
   */
  onDone: (product: OrderLine) => void;
  /**
   * Called by the cancel button and by a press outside. The chosen quantity is not passed on and
   * is lost.
   */
  onClosed: () => void;
}

/**
 * Extends the area that reacts to a press by this distance on each side of the plus and minus
 * buttons, without changing their size on screen.
 */
const touchArea = 9;

/** Selects the quantity of a product in the contact's order. */
export function ProductDetailsModal({ product, hasBack, onDone, onClosed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // `Number` matters if the quantity arrives as text: "2" + 1 would be "21" instead of 3. The prop
  // sets only the first value; a later change of `product` does not reset the state.
  const [quantity, setQuantity] = useState(Number(product.quantity));

  // The minus button stops at 1, because quantity 0 means removal, which has its own button in the
  // order. Both buttons compute from the previous state, so two quick presses on plus lead from 1
  // to 3 even if no render happens in between.
  return (
    <ProductSheet
      look="COMMON_PRODUCT_DETAILS"
      cancelTitle={
        hasBack
          ? texts.COMMON_PRODUCT_DETAILS_BACK_BUTTON_TITLE_TEXT
          : texts.COMMON_PRODUCT_DETAILS_CANCEL_BUTTON_TITLE_TEXT
      }
      onClosed={onClosed}
    >
      <View style={theme.COMMON_PRODUCT_DETAILS_CONTENT_PRODUCT_BLOCK_STYLE}>
        <ProductTexts look="COMMON_PRODUCT_DETAILS_CONTENT_PRODUCT" product={product} />
      </View>
      <View style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_BLOCK_STYLE}>
        <Touchable
          accessibilityLabel={texts.SPOKEN_REMOVE_TEXT}
          hitSlop={touchArea}
          style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_MINUS_BUTTON_BLOCK_STYLE}
          onPress={() => setQuantity((before) => Math.max(before - 1, 1))}
        >
          <Image
            source={theme.IMAGE_MINUS_BLUE}
            style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_MINUS_BUTTON_IMAGE_STYLE}
          />
        </Touchable>
        <Text accessibilityLiveRegion="polite" style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_TEXT_STYLE}>
          {quantity}
        </Text>
        <Touchable
          accessibilityLabel={texts.SPOKEN_ADD_TEXT}
          hitSlop={touchArea}
          style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_PLUS_BUTTON_BLOCK_STYLE}
          onPress={() => setQuantity((before) => before + 1)}
        >
          <Image
            source={theme.IMAGE_PLUS_BLUE}
            style={theme.COMMON_PRODUCT_DETAILS_CONTENT_NUMBER_PLUS_BUTTON_IMAGE_STYLE}
          />
        </Touchable>
      </View>
      <Touchable
        style={theme.COMMON_PRODUCT_DETAILS_DONE_BUTTON_BLOCK_STYLE}
        onPress={() => onDone({ ...product, quantity })}
      >
        <Text style={theme.COMMON_PRODUCT_DETAILS_DONE_BUTTON_TEXT_STYLE}>
          {`${texts.COMMON_PRODUCT_DETAILS_DONE_BUTTON_TITLE_TEXT} - `}
        </Text>
        <ProductPrice look="COMMON_PRODUCT_DETAILS_DONE_BUTTON" {...getProductPrices(product, quantity)} />
      </Touchable>
    </ProductSheet>
  );
}
