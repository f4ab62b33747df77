import { Outside } from "kit/layers/Outside";
import { Touchable } from "kit/layers/Touchable";
import { FlatList, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { Product } from "../../../api/records/job";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { getProductPrices } from "./orderPrices";
import { ProductDiscount, ProductPrice } from "./ProductPrice";

interface Props {
  products: readonly Product[];
  onSelected: (product: Product) => void;
  onClosed: () => void;
}

/** The catalogue that an order is picked from. Shown through `AppFullscreenModal`. */
export function ProductsListModal({ products, onSelected, onClosed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();

  return (
    <View style={[theme.COMMON_PRODUCTS_LIST_BLOCK_STYLE, { paddingBottom: 20 + bottom }]}>
      <Outside onPressed={onClosed} />
      <View style={theme.COMMON_PRODUCTS_LIST_CONTENT_BLOCK_STYLE}>
        <FlatList
          style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_BLOCK_STYLE}
          data={products}
          keyExtractor={(product, position) => `${position} ${product.code}`}
          renderItem={({ item }) => (
            <Touchable
              style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_BLOCK_STYLE}
              onPress={() => onSelected(item)}
            >
              <Text style={theme.COMMON_PRODUCTS_LIST_CONTENT_PRODUCTS_ITEM_NAME_TEXT_STYLE}>
                {item.name}
              </Text>
              <ProductDiscount product={item} />
              <ProductPrice {...getProductPrices(item)} />
            </Touchable>
          )}
        />
        <Touchable style={theme.COMMON_PRODUCTS_LIST_CANCEL_BUTTON_BLOCK_STYLE} onPress={onClosed}>
          <Text style={theme.COMMON_PRODUCTS_LIST_CANCEL_BUTTON_TEXT_STYLE}>
            {texts.COMMON_PRODUCTS_LIST_CANCEL_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      </View>
    </View>
  );
}
