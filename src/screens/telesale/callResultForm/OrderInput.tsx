/*
 * Edits the answer to an order enquiry: shows its lines with their total, and lets the agent add,
 * change or remove a product or state that nothing is ordered. Adding leads from the list of
 * products to the details sheet, and back to the list if the details are closed. No copy of the
 * order is kept here: changes go to the form's `result`, and the lines shown are taken from the
 * `answer` prop.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { Enquiry, OrderLine, Product } from "../../../api/records/job";
import { Choice } from "../../../common/fields/Choices";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";
import type { EnquiryAnswer } from "./answers";
import { useForm } from "./formContext";
import { getOrderPrices } from "./orderPrices";
import { ProductDetailsModal } from "./ProductDetailsModal";
import { ProductPrice, ProductTexts } from "./ProductPrice";
import { ProductsListModal } from "./ProductsListModal";

interface Props {
  look: NameWith<"ORDER_ADD_BUTTON_TEXT_STYLE">;
  enquiry: Extract<Enquiry, { type: "order" }>;
  title: string;
  /** null if the contact orders nothing; undefined if the enquiry is not answered. */
  answer: EnquiryAnswer | undefined;
}

export function OrderInput({ look, enquiry, title, answer }: Props) {
  const theme = useTheme();
  const showContent = useFullscreenContent();
  const { result, text } = useForm();
  // null and undefined both give an empty list, so both show the empty text; the option "nothing"
  // below tells them apart, as it is ticked only for null.
  const lines = Array.isArray(answer) ? (answer as OrderLine[]) : [];
  // Takes one line, not the whole order. `changeAnswer` describes how it is merged: the product
  // code decides whether the line is added or replaces a quantity, and quantity 0 removes it.
  const onLineChanged = (line: OrderLine) => result.onEnquiryValueChanged(enquiry, line);

  // An enquiry without `predata` opens an empty list.
  const onEnquiryOrderNewPressed = () =>
    showContent((close) => (
      <ProductsListModal
        products={enquiry.predata?.products ?? []}
        onSelected={(product) => {
          // The list is closed before the details are opened, because each `showContent` call has
          // a `close` of its own.
          close();
          onProductSelected(product);
        }}
        onClosed={close}
      />
    ));

  // The quantity starts at 1 even if the product is already in the order. The merge then replaces
  // the quantity instead of adding to it: with 3 pieces of A ordered, choosing A again with 2
  // leaves 2, not 5.
  const onProductSelected = (product: Product) =>
    showContent((close) => (
      <ProductDetailsModal
        hasBack
        product={{ ...product, quantity: 1 }}
        onDone={(line) => {
          close();
          onLineChanged(line);
        }}
        onClosed={() => {
          // Closing the details leads back to the list, which matches the title that `hasBack`
          // selects for the button.
          close();
          onEnquiryOrderNewPressed();
        }}
      />
    ));

  // Starts from the ordered line, so the sheet shows its present quantity. There is no list to go
  // back to, and closing leaves the line as it was.
  const onEnquiryOrderProductEditPressed = (line: OrderLine) =>
    showContent((close) => (
      <ProductDetailsModal
        hasBack={false}
        product={line}
        onDone={(line) => {
          close();
          onLineChanged(line);
        }}
        onClosed={close}
      />
    ));

  // The product code can serve as the key of a line because `withOrderLine` adds a line only if no
  // other has its code. Removing the last line leaves an empty list, not null: "nothing" stays
  // unticked, and a required enquiry counts as unanswered until the agent ticks it or adds a
  // product.
  return (
    <View role="group" aria-label={title} style={theme[`${look}_ORDER_BLOCK_STYLE`]}>
      {lines.length === 0 ? (
        <View style={theme[`${look}_ORDER_EMPTY_BLOCK_STYLE`]}>
          <Text style={theme[`${look}_ORDER_EMPTY_TEXT_STYLE`]}>{text.order.empty}</Text>
        </View>
      ) : (
        <>
          {lines.map((line) => (
            <Line
              key={line.code}
              look={look}
              line={line}
              onEditPressed={() => onEnquiryOrderProductEditPressed(line)}
              onDeletePressed={() => onLineChanged({ ...line, quantity: 0 })}
            />
          ))}
          <View style={theme[`${look}_ORDER_TOTAL_BLOCK_STYLE`]}>
            <Text style={theme[`${look}_ORDER_TOTAL_LABEL_TEXT_STYLE`]}>{text.order.total}</Text>
            <ProductPrice
              look={`${look}_ORDER_TOTAL_PRICES`}
              style={theme[`${look}_ORDER_TOTAL_PRICES_BLOCK_STYLE`]}
              {...getOrderPrices(lines)}
            />
          </View>
        </>
      )}
      <Choice
        multiple
        look={`${look}_ORDER_OPTION_EMPTY`}
        title={text.order.nothing}
        isChosen={answer === null}
        onChosen={() => result.onEnquiryValueChanged(enquiry, null)}
      />
      <Touchable style={theme[`${look}_ORDER_ADD_BUTTON_BLOCK_STYLE`]} onPress={onEnquiryOrderNewPressed}>
        <Text style={theme[`${look}_ORDER_ADD_BUTTON_TEXT_STYLE`]}>{text.order.add}</Text>
      </Touchable>
    </View>
  );
}

interface LineProps extends Pick<Props, "look"> {
  line: OrderLine;
  onEditPressed: () => void;
  onDeletePressed: () => void;
}

/**
 * Shows one product of the order. It changes nothing itself: both buttons call back to
 * `OrderInput`, which knows the enquiry.
 */
function Line({ line, onEditPressed, onDeletePressed, ...props }: LineProps) {
  const theme = useTheme();
  const { text } = useForm();
  // `as const` keeps the literal type of the joined prefix; as a plain string, it could not be
  // checked against the theme's keys.
  const look = `${props.look}_ORDER_PRODUCTS_ITEM` as const;
  // The price on the right is that of an order with this single line, so it is worked out by the
  // same function as the total below the lines. The spoken labels include the product's name, as
  // the visible button texts are the same on each line.
  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      <View style={theme[`${look}_NUMBER_BLOCK_STYLE`]}>
        <Text style={theme[`${look}_NUMBER_TEXT_STYLE`]}>{`x${line.quantity}`}</Text>
      </View>
      <View style={theme[`${look}_PRODUCT_BLOCK_STYLE`]}>
        <ProductTexts look={`${look}_PRODUCT`} product={line} />
      </View>
      <ProductPrice
        look={`${look}_TOTAL`}
        style={theme[`${look}_TOTAL_BLOCK_STYLE`]}
        {...getOrderPrices([line])}
      />
      <View style={theme[`${look}_ACTIONS_BLOCK_STYLE`]}>
        <Touchable
          accessibilityLabel={`${text.order.edit} ${line.name}`}
          style={theme[`${look}_ACTIONS_EDIT_BUTTON_BLOCK_STYLE`]}
          onPress={onEditPressed}
        >
          <Text style={theme[`${look}_ACTIONS_EDIT_BUTTON_TEXT_STYLE`]}>{text.order.edit}</Text>
        </Touchable>
        <Touchable
          accessibilityLabel={`${text.order.remove} ${line.name}`}
          style={theme[`${look}_ACTIONS_DELETE_BUTTON_BLOCK_STYLE`]}
          onPress={onDeletePressed}
        >
          <Text style={theme[`${look}_ACTIONS_DELETE_BUTTON_TEXT_STYLE`]}>{text.order.remove}</Text>
        </Touchable>
      </View>
    </View>
  );
}
