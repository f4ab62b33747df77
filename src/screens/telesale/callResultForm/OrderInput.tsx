import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { Enquiry, OrderLine, Product } from "../../../api/records/job";
import { Choices } from "../../../common/fields/Choices";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { useTheme } from "../../../themes/useTheme";
import type { EnquiryAnswer } from "./answers";
import { useForm } from "./formContext";
import { getOrderPrices, getProductPrices } from "./orderPrices";
import { ProductDetailsModal } from "./ProductDetailsModal";
import { ProductDiscount, ProductPrice } from "./ProductPrice";
import { ProductsListModal } from "./ProductsListModal";

interface Props {
  enquiry: Extract<Enquiry, { type: "order" }>;
  title: string;
  /** null when the contact orders nothing. */
  answer: EnquiryAnswer | undefined;
}

export function OrderInput({ enquiry, title, answer }: Props) {
  const theme = useTheme();
  const showContent = useFullscreenContent();
  const { result, text } = useForm();
  const lines = Array.isArray(answer) ? (answer as OrderLine[]) : [];
  const onLineChanged = (line: OrderLine) => result.onEnquiryValueChanged(enquiry, line);

  const onEnquiryOrderNewPressed = () =>
    showContent((close) => (
      <ProductsListModal
        products={enquiry.predata?.products ?? []}
        onSelected={(product) => {
          close();
          onProductSelected(product);
        }}
        onClosed={close}
      />
    ));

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
          close();
          onEnquiryOrderNewPressed();
        }}
      />
    ));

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

  return (
    <View>
      {lines.length === 0 ? (
        <View style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_EMPTY_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_EMPTY_TEXT_STYLE}>
            {text.order.empty}
          </Text>
        </View>
      ) : (
        <>
          {lines.map((line) => (
            <Line
              key={line.code}
              line={line}
              onEditPressed={() => onEnquiryOrderProductEditPressed(line)}
              onDeletePressed={() => onLineChanged({ ...line, quantity: 0 })}
            />
          ))}
          <View style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_BLOCK_STYLE}>
            <Text style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_LABEL_TEXT_STYLE}>
              {text.order.total}
            </Text>
            <View
              style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_TOTAL_PRICES_BLOCK_STYLE}
            >
              <ProductPrice alignRight {...getOrderPrices(lines)} />
            </View>
          </View>
        </>
      )}
      <Choices
        multiple
        label={title}
        options={[{ value: null, title: text.order.nothing }]}
        isChosen={(nothing) => answer === nothing}
        onChosen={(nothing) => result.onEnquiryValueChanged(enquiry, nothing)}
      />
      <Touchable
        style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_ADD_BUTTON_BLOCK_STYLE}
        onPress={onEnquiryOrderNewPressed}
      >
        <Text style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_ADD_BUTTON_TEXT_STYLE}>
          {text.order.add}
        </Text>
      </Touchable>
    </View>
  );
}

interface LineProps {
  line: OrderLine;
  onEditPressed: () => void;
  onDeletePressed: () => void;
}

function Line({ line, onEditPressed, onDeletePressed }: LineProps) {
  const theme = useTheme();
  const { text } = useForm();
  return (
    <View style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_BLOCK_STYLE}>
      <Text
        style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_NUMBER_TEXT_STYLE}
      >
        {`x${line.quantity}`}
      </Text>
      <View
        style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_PRODUCT_BLOCK_STYLE}
      >
        <Text
          style={
            theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_PRODUCT_NAME_TEXT_STYLE
          }
        >
          {line.name}
        </Text>
        <ProductDiscount product={line} />
        <ProductPrice {...getProductPrices(line)} />
      </View>
      <View
        style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_TOTAL_BLOCK_STYLE}
      >
        <ProductPrice alignRight {...getOrderPrices([line])} />
      </View>
      <View>
        <Touchable
          accessibilityLabel={`${text.order.edit} ${line.name}`}
          style={
            theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_BLOCK_STYLE
          }
          onPress={onEditPressed}
        >
          <Text
            style={
              theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_EDIT_BUTTON_TEXT_STYLE
            }
          >
            {text.order.edit}
          </Text>
        </Touchable>
        <Touchable
          accessibilityLabel={`${text.order.remove} ${line.name}`}
          style={
            theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_BLOCK_STYLE
          }
          onPress={onDeletePressed}
        >
          <Text
            style={
              theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_ORDER_PRODUCTS_ITEM_ACTIONS_DELETE_BUTTON_TEXT_STYLE
            }
          >
            {text.order.remove}
          </Text>
        </Touchable>
      </View>
    </View>
  );
}
