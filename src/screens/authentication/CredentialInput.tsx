/*
 * Renders one text field of the login or registration form, with an optional button that reveals a
 * password. The parent owns the text and passes it through the spread input props; what is kept
 * here is whether the password is shown, so each field toggles by itself and starts hidden. The
 * presence of showButton and onNext switches the password and Enter behaviour.
 */
import { Touchable } from "kit/layers/Touchable";
import { type Ref, useState } from "react";
import { Image, TextInput, type TextInputProps, View } from "react-native";
import { useTexts } from "../../languages/useTexts";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface Props extends Pick<TextInputProps, "value" | "onChangeText" | "onSubmitEditing" | "autoComplete"> {
  ref?: Ref<TextInput>;
  /**
   * Also the prefix of the theme keys, so a new value needs its own input styles in the theme.
   */
  screen: "AUTHENTICATION_BY_ACCOUNT" | "AUTHENTICATION_REGISTER";
  placeholder: string;
  /** Only for passwords: the style name of the button that shows and hides the text. */
  showButton?: NameWith<"PASSWORD_BUTTON_IMAGE_STYLE">;
  isFirst?: boolean;
  /** Focuses the next input when Enter is pressed. */
  onNext?: () => void;
}

/**
 * onNext takes precedence over onSubmitEditing, because it is spread after the other input props.
 * With onNext, Enter submits without blurring the field, so the focus can move straight to the
 * next one; without it, Enter also blurs.
 */
export function CredentialInput({ screen, placeholder, showButton, isFirst, onNext, ...input }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const [showPassword, setShowPassword] = useState(false);

  return (
    <View
      style={[
        theme[`${screen}_INPUT_BLOCK_STYLE`],
        isFirst && theme.AUTHENTICATION_BY_ACCOUNT_INPUT_FIRST_STYLE,
      ]}
    >
      <TextInput
        {...theme[`${screen}_INPUT_PROPS_STYLE`]}
        {...input}
        style={[theme[`${screen}_INPUT_STYLE`], showButton && { paddingRight: 50 }]}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        secureTextEntry={showButton && !showPassword}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType={onNext ? "next" : "done"}
        submitBehavior={onNext ? "submit" : "blurAndSubmit"}
        {...(onNext && { onSubmitEditing: onNext })}
      />
      {showButton ? (
        <Touchable
          style={theme[`${showButton}_PASSWORD_BUTTON_BLOCK_STYLE`]}
          hitSlop={9}
          accessibilityLabel={
            showPassword ? texts.SPOKEN_HIDE_PASSWORD_TEXT : texts.SPOKEN_SHOW_PASSWORD_TEXT
          }
          onPress={() => setShowPassword(!showPassword)}
        >
          <Image
            source={showPassword ? theme.IMAGE_EYE_SPLASH_BLUR : theme.IMAGE_EYE_SPLASH}
            style={theme[`${showButton}_PASSWORD_BUTTON_IMAGE_STYLE`]}
          />
        </Touchable>
      ) : null}
    </View>
  );
}
