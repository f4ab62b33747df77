/*
 * Provides the building blocks of the ticket form: a labelled block, a text input, a group of
 * choices and a picker for a colleague. The inputs keep no value of their own. They get the
 * current one through props and report a change through a callback, so the parent has to store it
 * and render again. The picker brings its own labelled block, while the caller has to put the text
 * input and the choices into one.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ComponentProps, ReactNode } from "react";
import { Text, TextInput, useWindowDimensions, View } from "react-native";
import { Choices } from "../../../common/fields/Choices";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { useTheme } from "../../../themes/useTheme";
import { PickerTriangle } from "../PickerTriangle";
import type { TicketUser } from "./ticketInputs";
import { UserSelectionModal } from "./UserSelectionModal";

/** A label with its field below. Without children, the label is the heading of the fields that follow. */
export function TicketField({ label, children }: { label: string; children?: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={theme.CALL_CENTER_TICKET_FORM_INPUT_BLOCK_STYLE}>
      <Text style={theme.CALL_CENTER_TICKET_FORM_INPUT_TITLE_STYLE}>{label}</Text>
      {children}
    </View>
  );
}

interface TextFieldProps {
  label: string;
  value: string;
  multiline?: boolean;
  onChangeText: (text: string) => void;
}

/**
 * The label is not drawn here, it only names the input for accessibility. The remaining props are
 * spread last, so `value` and `onChangeText` win over input props of the theme.
 */
export function TicketTextInput({ label, multiline, ...props }: TextFieldProps) {
  const theme = useTheme();
  return (
    <TextInput
      {...theme.CALL_CENTER_TICKET_FORM_INPUT_INPUT_PROP_STYLE}
      style={[
        theme.CALL_CENTER_TICKET_FORM_INPUT_INPUT_STYLE,
        multiline && theme.CALL_CENTER_TICKET_FORM_INPUT_MULTIPLE_STYLE,
      ]}
      accessibilityLabel={label}
      autoCapitalize="none"
      multiline={multiline}
      numberOfLines={multiline ? 5 : 1}
      {...props}
    />
  );
}

/** Options in two columns, or in one with a large font size. */
export function TicketChoices<Value>(props: Omit<ComponentProps<typeof Choices<Value>>, "look">) {
  const theme = useTheme();
  // A scale of exactly 1.3 still counts as normal.
  const isLarge = useWindowDimensions().fontScale > 1.3;
  return (
    <Choices
      look="CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX"
      optionStyle={isLarge && theme.CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX_OPTION_LONG_STYLE}
      {...props}
    />
  );
}

interface UserFieldProps {
  label: string;
  user: TicketUser | null;
  onSelected: (user: TicketUser) => void;
}

/** The selected colleague. A press opens the list to select another one. */
export function UserField({ label, user, onSelected }: UserFieldProps) {
  const theme = useTheme();
  // A user with only a `uid` gives an empty text, so the field looks unselected until the name is
  // known.
  const value = user?.fullname ? `${user.fullname} (${user.uid})` : "";
  const showFullscreen = useFullscreenContent();
  const onSelectUserPressed = () =>
    showFullscreen((close) => (
      <UserSelectionModal
        onCancelled={close}
        onSelected={(selected) => {
          // The list does not close itself, so it is closed here before the selection is reported.
          close();
          onSelected(selected);
        }}
      />
    ));
  return (
    <TicketField label={label}>
      <Touchable
        accessibilityLabel={value ? `${label}: ${value}` : label}
        style={theme.CALL_CENTER_TICKET_FORM_INPUT_PICKER_STYLE}
        onPress={onSelectUserPressed}
      >
        <Text
          style={[
            theme.CALL_CENTER_TICKET_FORM_INPUT_INPUT_STYLE,
            theme.CALL_CENTER_TICKET_FORM_INPUT_PICKER_TEXT_STYLE,
          ]}
        >
          {value}
        </Text>
        <PickerTriangle look="CALL_CENTER_TICKET_FORM_INPUT" />
      </Touchable>
    </TicketField>
  );
}
