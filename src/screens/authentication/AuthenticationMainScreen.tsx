/*
 * Shows a carousel of introduction pictures with a row of dots, and below it the buttons for
 * logging in, registering and changing the language. The carousel reports its page to local state,
 * and that state highlights the matching dot. The login and register buttons navigate to their own
 * screens, so no request is made from here.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, ScrollView, Text, View } from "react-native";
import { BackButtonExit } from "../../common/BackButtonExit";
import { Carousel } from "../../common/Carousel";
import { useLanguageSheet } from "../../common/hooks/useLanguageSheet";
import { RouteNames } from "../../constants/RouteNames";
import { useTexts } from "../../languages/useTexts";
import { useAppNavigation } from "../../navigation/useAppNavigation";
import { useTheme } from "../../themes/useTheme";
import { useIntroductionSize } from "./useIntroductionSize";

/** The first screen for agents who are not logged in. */
export function AuthenticationMainScreen() {
  const theme = useTheme();
  const texts = useTexts();
  const navigation = useAppNavigation();
  // The hook returns the press handler for the language button; the name passed in is also the
  // prefix of this screen's styles and texts.
  const onSelectLanguageButtonPressed = useLanguageSheet("AUTHENTICATION_MAIN");
  // The index of the visible picture, starting at 0 for the first one. `Carousel` sets it through
  // `onPageChanged`, and it must count like the indexes of `images`, or the wrong dot lights up.
  const [showing, setShowing] = useState(0);
  // Comes last in the style array of the picture frame, so its values win over the same ones in
  // the theme style.
  const pictureSize = useIntroductionSize(0.85, 300);
  // Both the carousel and the dots are built from this list, so an added picture gets its dot
  // without further changes. The order is fixed, which is why the index can serve as the key in
  // both places.
  const images = [
    theme.IMAGE_INTRODUCTION_1,
    theme.IMAGE_INTRODUCTION_2,
    theme.IMAGE_INTRODUCTION_3,
    theme.IMAGE_INTRODUCTION_4,
  ];

  // The content scrolls, so the buttons stay within reach on a low screen. For a dot that is not
  // active, the style expression yields `false`, which React Native skips in a style array.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackButtonExit>
        <ScrollView
          style={theme.AUTHENTICATION_MAIN_CONTAIN_BLOCK_STYLE}
          contentContainerStyle={theme.AUTHENTICATION_MAIN_CONTAIN_CONTAINER_BLOCK_STYLE}
          showsVerticalScrollIndicator={false}
        >
          <View style={[theme.AUTHENTICATION_MAIN_IMAGES_BOUND_BLOCK_STYLE, pictureSize]}>
            <Carousel style={theme.AUTHENTICATION_MAIN_IMAGES_BLOCK_STYLE} onPageChanged={setShowing}>
              {images.map((image, index) => (
                <Image
                  key={index}
                  source={image}
                  resizeMode="stretch"
                  style={theme.AUTHENTICATION_MAIN_IMAGES_ITEM_BLOCK_STYLE}
                />
              ))}
            </Carousel>
          </View>
          <View style={theme.AUTHENTICATION_MAIN_DOTS_BLOCK_STYLE}>
            {images.map((_, index) => (
              <View
                key={index}
                style={[
                  theme.AUTHENTICATION_MAIN_DOTS_ITEM_BLOCK_STYLE,
                  index === showing && theme.AUTHENTICATION_MAIN_DOTS_ITEM_ACTIVE_STYLE,
                ]}
              >
                <View style={theme.AUTHENTICATION_MAIN_DOTS_ITEM_CENTER_STYLE} />
              </View>
            ))}
          </View>
          <View style={theme.AUTHENTICATION_MAIN_LOGIN_BLOCK_STYLE}>
            <Text style={theme.AUTHENTICATION_MAIN_CHOOSE_TEXT_STYLE}>
              {texts.AUTHENTICATION_MAIN_CHOOSE_TEXT}
            </Text>
            <Touchable
              style={theme.AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_BUTTON_BLOCK_STYLE}
              onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_BY_ACCOUNT)}
            >
              <Text style={theme.AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_BUTTON_TEXT_STYLE}>
                {texts.AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_TITLE_TEXT}
              </Text>
            </Touchable>
            <Text style={theme.AUTHENTICATION_MAIN_OR_TEXT_STYLE}>{texts.AUTHENTICATION_MAIN_OR_TEXT}</Text>
            <Touchable
              style={theme.AUTHENTICATION_MAIN_RESGISTER_BUTTON_BLOCK_STYLE}
              onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_REGISTER)}
            >
              <Text style={theme.AUTHENTICATION_MAIN_RESGISTER_BUTTON_TEXT_STYLE}>
                {texts.AUTHENTICATION_MAIN_RESGITER_TITLE_TEXT}
              </Text>
            </Touchable>
            <Touchable
              style={theme.AUTHENTICATION_MAIN_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE}
              onPress={onSelectLanguageButtonPressed}
            >
              <Text style={theme.AUTHENTICATION_MAIN_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE}>
                {texts.AUTHENTICATION_MAIN_CHANGE_LANGUAGE_TITLE_TEXT}
              </Text>
            </Touchable>
          </View>
        </ScrollView>
      </BackButtonExit>
    </View>
  );
}
