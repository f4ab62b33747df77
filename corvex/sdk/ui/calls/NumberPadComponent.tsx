/*
 * Lets the user type a phone number on a key pad and starts a paid call to it. NumberPadComponent
 * owns the dialled number: the keys append to it, and DialledNumber shows it and sends back a
 * shortened or empty one. The numbers that the call can come from are loaded once when the screen
 * opens, and the first is preselected. The row for changing it appears only if there is more than
 * one and a number has been typed. The call button passes both numbers to startCallout.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect, useEffectEvent, useState } from "react";
import { ScrollView, Text, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { PictureButton } from "../widgets/PictureButton";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";

/**
 * Each string is one row and each character one key, so "*0#" gives the keys *, 0 and #. Rows and
 * characters also serve as React keys, so a row must not occur twice, nor a character twice in one
 * row.
 */
const keyRows = ["123", "456", "789", "*0#"];

/** The small text below the character of a key. */
const letters: Partial<Record<string, string>> = {
  "2": "A B C",
  "3": "D E F",
  "4": "G H I",
  "5": "J K L",
  "6": "M N O",
  "7": "P Q R S",
  "8": "T U V",
  "9": "W X Y Z",
  "0": "+",
};

/** Dials a number for a paid call. */
export function NumberPadComponent(props: ScreenProps<"NumberPadComponent">) {
  const { CustomStyle, Language, PhoneNumber, ...sdk } = useCorvexSdk();
  const [fromPhoneNumbers, setFromPhoneNumbers] = useState<readonly string[]>([]);
  // Undefined until the numbers are loaded, and afterwards too if there are none. The call can be
  // started in this state, with no number to come from.
  const [fromPhoneNumber, setFromPhoneNumber] = useState<string>();
  const [toPhoneNumber, setToPhoneNumber] = useState("");
  useHardwareBack(props);

  // As an effect event, this reads PhoneNumber from the latest render, so the effect below needs
  // no dependencies and does not load again on each render.
  const loadFromPhoneNumbers = useEffectEvent(async () => {
    // If the host returns no numbers, the service selects the number that the call comes from.
    const numbers = await PhoneNumber.getFromPhoneNumbers().catch(() => []);
    setFromPhoneNumbers(numbers);
    // For an empty list this is undefined, the same state as before loading.
    setFromPhoneNumber(numbers[0]);
  });
  // The void operator drops the promise, because an effect may return only a cleanup function or
  // nothing. A rejection has already been turned into an empty list.
  useEffect(() => void loadFromPhoneNumbers(), []);

  // Appends to the latest value, so quick presses before a render are not lost: "12" and then the
  // key 3 give "123".
  const onClickNumber = (character: string) => setToPhoneNumber((number) => number + character);
  const onFromPhoneNumberPressed = () =>
    sdk.showSelectPhoneNumber({
      phoneNumbers: fromPhoneNumbers,
      // Changes only the selected number. The loaded list stays as it is, so the user can open the
      // selection again and choose differently.
      onSelectDone: ({ phoneNumber }) => setFromPhoneNumber(phoneNumber),
    });

  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("NUMBER_PAD_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <ScrollView
          style={CustomStyle.getStyle("NUMBER_PAD_BLOCK_STYLE")}
          contentContainerStyle={CustomStyle.getStyle("NUMBER_PAD_CONTENT_BLOCK_STYLE")}
        >
          {fromPhoneNumbers.length > 1 && toPhoneNumber ? (
            <Touchable
              style={CustomStyle.getStyle("NUMBER_PAD_CALL_FROM_BLOCK_STYLE")}
              onPress={onFromPhoneNumberPressed}
            >
              <Text style={CustomStyle.getStyle("NUMBER_PAD_CALL_FROM_TITLE_TEXT_STYLE")}>
                {Language.getText("NUMBER_PAD_CALL_FROM_TITLE_TEXT")}
              </Text>
              <Text style={CustomStyle.getStyle("NUMBER_PAD_CALL_FROM_PHONE_NUMBER_TEXT_STYLE")}>
                {fromPhoneNumber}
              </Text>
            </Touchable>
          ) : null}
          <DialledNumber toPhoneNumber={toPhoneNumber} onChanged={setToPhoneNumber} />
          <View style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_BLOCK_STYLE")}>
            {keyRows.map((line) => (
              <View key={line} style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_LINE_BLOCK_STYLE")}>
                {[...line].map((character) => (
                  <Key key={character} character={character} onClickNumber={onClickNumber} />
                ))}
              </View>
            ))}
            <View style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_LAST_LINE_BLOCK_STYLE")}>
              <PictureButton
                image="IMAGE_CALLOUT_START"
                label="SPOKEN_CALL_TEXT"
                blockStyle="NUMBER_PAD_BUTTONS_CALL_BUTTON_BLOCK_STYLE"
                imageStyle="NUMBER_PAD_BUTTONS_CALL_BUTTON_IMAGE_STYLE"
                onPress={() => void sdk.startCallout({ callData: { toPhoneNumber, fromPhoneNumber } })}
              />
            </View>
          </View>
        </ScrollView>
      </ScreenBodyBlockComponent>
      <ConnectionBlockComponent />
    </ScreenBlockComponent>
  );
}

interface KeyProps {
  character: string;
  /**
   * Gets the character to append, which for a long press on 0 is "+" and not the character of the
   * key.
   */
  onClickNumber: (character: string) => void;
}

/**
 * Draws one key. The keys 1, * and # have no entry in the letters table, so they show the
 * character alone. The font multiplier limits how far the system's text size can enlarge the
 * labels within the key.
 */
function Key({ character, onClickNumber }: KeyProps) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <Touchable
      accessibilityLabel={character}
      style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_ITEM_BLOCK_STYLE")}
      onPress={() => onClickNumber(character)}
      onLongPress={character === "0" ? () => onClickNumber("+") : undefined}
    >
      <Text
        maxFontSizeMultiplier={1.3}
        style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_ITEM_NUMBER_TEXT_STYLE")}
      >
        {character}
      </Text>
      {letters[character] ? (
        <Text
          maxFontSizeMultiplier={1.3}
          style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_ITEM_CHARACTER_TEXT_STYLE")}
        >
          {letters[character]}
        </Text>
      ) : null}
    </Touchable>
  );
}

interface DialledNumberProps {
  toPhoneNumber: string;
  /**
   * Gets the whole new number, not the removed character. A press on the delete button turns "123"
   * into "12", and a long press clears it.
   */
  onChanged: (toPhoneNumber: string) => void;
}

/**
 * Shows the typed number with a delete button, which is present only while there is something to
 * delete. It holds no state, so each change goes through onChanged to the parent.
 */
function DialledNumber({ toPhoneNumber, onChanged }: DialledNumberProps) {
  const { CustomStyle } = useCorvexSdk();
  // Selects the text size. Up to 9 characters both extra styles apply and the big one wins because
  // it comes last, 10 to 12 characters get the medium one, and longer numbers keep the base style.
  // A "+" counts as a character.
  const { length } = toPhoneNumber;
  return (
    <View style={CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_TEXT_BLOCK_STYLE")}>
        <FittedText
          style={[
            CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_TEXT_STYLE"),
            length <= 12 && CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_TEXT_MEDIUM_STYLE"),
            length <= 9 && CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_TEXT_BIG_STYLE"),
          ]}
        >
          {toPhoneNumber}
        </FittedText>
      </View>
      {toPhoneNumber ? (
        <View style={CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BLOCK_STYLE")}>
          <PictureButton
            image="IMAGE_BACK_X"
            label="SPOKEN_DELETE_NUMBER_TEXT"
            blockStyle="NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_BLOCK_STYLE"
            imageStyle="NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_IMAGE_STYLE"
            onPress={() => onChanged(toPhoneNumber.slice(0, -1))}
            onLongPress={() => onChanged("")}
          />
        </View>
      ) : null}
    </View>
  );
}
