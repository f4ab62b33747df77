import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect, useEffectEvent, useState } from "react";
import { Image, ScrollView, Text, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";

const keys = {
  "1": "",
  "2": "A B C",
  "3": "D E F",
  "4": "G H I",
  "5": "J K L",
  "6": "M N O",
  "7": "P Q R S",
  "8": "T U V",
  "9": "W X Y Z",
  "*": "",
  "0": "+",
  "#": "",
};
/** An object would put the digits before the other signs, whatever order it was written in. */
const order = [..."123456789*0#"] as (keyof typeof keys)[];

/** Dials a number for a paid call. */
export function NumberPadComponent(props: ScreenProps<"NumberPadComponent">) {
  const { CustomStyle, Language, PhoneNumber, ...sdk } = useCorvexSdk();
  const [fromPhoneNumbers, setFromPhoneNumbers] = useState<readonly string[]>([]);
  const [fromPhoneNumber, setFromPhoneNumber] = useState<string>();
  const [toPhoneNumber, setToPhoneNumber] = useState("");
  useHardwareBack(props);

  const loadFromPhoneNumbers = useEffectEvent(async () => {
    // Without numbers to choose from, the service chooses.
    const numbers = await PhoneNumber.getFromPhoneNumbers().catch(() => []);
    setFromPhoneNumbers(numbers);
    setFromPhoneNumber(numbers[0]);
  });
  useEffect(() => void loadFromPhoneNumbers(), []);

  const onClickNumber = (character: string) => setToPhoneNumber((number) => number + character);
  const onFromPhoneNumberPressed = () =>
    sdk.showSelectPhoneNumber({
      phoneNumbers: fromPhoneNumbers,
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
        <ScrollView contentContainerStyle={CustomStyle.getStyle("NUMBER_PAD_BLOCK_STYLE")}>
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
            {order.map((character) => (
              <Touchable
                key={character}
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
                {keys[character] ? (
                  <Text
                    maxFontSizeMultiplier={1.3}
                    style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_ITEM_CHARACTER_TEXT_STYLE")}
                  >
                    {keys[character]}
                  </Text>
                ) : null}
              </Touchable>
            ))}
          </View>
          <Touchable
            style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_CALL_BUTTON_BLOCK_STYLE")}
            accessibilityLabel={Language.getText("SPOKEN_CALL_TEXT")}
            onPress={() => void sdk.startCallout({ callData: { toPhoneNumber, fromPhoneNumber } })}
          >
            <Image
              source={CustomStyle.getImage("IMAGE_CALLOUT_START")}
              style={CustomStyle.getStyle("NUMBER_PAD_BUTTONS_CALL_BUTTON_IMAGE_STYLE")}
            />
          </Touchable>
        </ScrollView>
      </ScreenBodyBlockComponent>
      <ConnectionBlockComponent />
    </ScreenBlockComponent>
  );
}

interface DialledNumberProps {
  toPhoneNumber: string;
  onChanged: (toPhoneNumber: string) => void;
}

function DialledNumber({ toPhoneNumber, onChanged }: DialledNumberProps) {
  const { CustomStyle, Language } = useCorvexSdk();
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
        <Touchable
          style={CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_BLOCK_STYLE")}
          accessibilityLabel={Language.getText("SPOKEN_DELETE_NUMBER_TEXT")}
          onPress={() => onChanged(toPhoneNumber.slice(0, -1))}
          onLongPress={() => onChanged("")}
        >
          <Image
            source={CustomStyle.getImage("IMAGE_BACK_X")}
            style={CustomStyle.getStyle("NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      ) : null}
    </View>
  );
}
