/*
 * Shows a job's questions with a search field, and opens the answer to a pressed question on top
 * of the list. The hook `useJobFaqs` owns the search text, the questions and the load state, while
 * the modal itself remembers just the open question. That one value decides the title, the back
 * button, the answer and what Back does. Closing is left to the parent through `onDismiss`.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { KeyboardAvoidingBlock } from "kit/platform/input/KeyboardAvoidingBlock";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useState } from "react";
import { FlatList, Image, Pressable, ScrollView, Text, TextInput, View } from "react-native";
import type { Faq } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { Html } from "../../../common/Html";
import { LoadStateBlock } from "../../../common/LoadStateBlock";
import { useTexts } from "../../../languages/useTexts";
import { useScreenWidth } from "../../../themes/useScreenWidth";
import { useTheme } from "../../../themes/useTheme";
import { useJobFaqs } from "./useJobFaqs";

/**
 * The component has no visible state of its own, so it stays on screen until the parent removes
 * it.
 */
interface Props {
  jobId: Id;
  /** Must close the modal. */
  onDismiss: () => void;
}

/**
 * Together with `padding`, this is taken from both sides of the screen to get the width for the
 * answer's HTML. On a screen 390 wide, that is 390 - 2 * (30 + 16) = 298. A change to the spacing
 * in the theme may need the same change here.
 */
const margin = 30;
const padding = 16;

/** The questions and answers of a job. Shown through `AppFullscreenModal`. */
export function JobFaqsModal({ jobId, onDismiss }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const safeAreaPadding = useSafeAreaPadding(margin);
  const width = useScreenWidth();
  // The input shows `search` from the hook, so each typed change must go through `changeSearch`.
  // The clear button uses the same path with an empty text, which loads all questions again.
  const { search, faqs, loading, failed, changeSearch, refresh } = useJobFaqs(jobId);
  // Holds the question itself and not its id, so an open answer does not depend on the list still
  // containing it.
  const [selectedFaq, setSelectedFaq] = useState<Faq | null>(null);

  // Used by the system's Back and by the button in the header. It goes back one step: an open
  // answer closes first, and the modal closes at the next press.
  const onBackButtonPressed = () => {
    if (selectedFaq) setSelectedFaq(null);
    else onDismiss();
    // Tells the system that the press is handled, so that it does not also leave the screen behind
    // the modal.
    return true;
  };
  // The handler reads `selectedFaq` from its own render. With an outdated one, Back could close
  // the whole modal while an answer is open.
  useBackHandler(onBackButtonPressed);

  // The area outside closes the modal by touch, but is hidden from screen readers and the Tab key,
  // which have the button in the footer. The search field and the list are hidden from screen
  // readers while an answer covers them. Loading replaces the list even if there are questions, so
  // its refresh control needs no spinner. After a failed search the earlier questions return, and
  // the failure is shown only if there are none. With "handled", a tap on a row opens it even
  // while the keyboard is up.
  return (
    <View style={[theme.TELESALE_JOB_FAQS_BLOCK_STYLE, safeAreaPadding]}>
      <Pressable
        style={theme.TELESALE_JOB_FAQS_OUTSIDE_BLOCK_STYLE}
        aria-hidden
        tabIndex={-1}
        onPress={onDismiss}
      />
      <KeyboardAvoidingBlock style={theme.TELESALE_JOB_FAQS_LIFT_BLOCK_STYLE}>
        <View style={theme.TELESALE_JOB_FAQS_CONTENT_BLOCK_STYLE}>
          <View style={theme.TELESALE_JOB_FAQS_HEADER_BLOCK_STYLE}>
            <Text
              accessibilityRole="header"
              maxFontSizeMultiplier={1.3}
              style={[
                theme.TELESALE_JOB_FAQS_TITLE_TEXT_STYLE,
                selectedFaq && theme.TELESALE_JOB_FAQS_TITLE_TEXT_OPENED_STYLE,
              ]}
            >
              {selectedFaq?.title ?? texts.TELESALE_JOB_FAQS_TITLE_TEXT}
            </Text>
            {selectedFaq ? (
              <Touchable
                accessibilityLabel={texts.SPOKEN_BACK_TEXT}
                hitSlop={12}
                style={theme.TELESALE_JOB_FAQS_LEFT_BUTTON_BLOCK_STYLE}
                onPress={onBackButtonPressed}
              >
                <Image
                  source={theme.IMAGE_ICON_BACK}
                  style={theme.TELESALE_JOB_FAQS_LEFT_BUTTON_IMAGE_STYLE}
                />
              </Touchable>
            ) : null}
          </View>
          <View style={theme.TELESALE_JOB_FAQS_BODY_BLOCK_STYLE}>
            <View style={theme.TELESALE_JOB_FAQS_SEARCH_BLOCK_STYLE} aria-hidden={Boolean(selectedFaq)}>
              <TextInput
                {...theme.TELESALE_JOB_FAQS_SEARCH_INPUT_PROP_STYLE}
                style={theme.TELESALE_JOB_FAQS_SEARCH_INPUT_STYLE}
                autoCapitalize="none"
                placeholder={texts.TELESALE_JOB_FAQS_SEARCH_PLACEHOLDER_TEXT}
                accessibilityLabel={texts.TELESALE_JOB_FAQS_SEARCH_PLACEHOLDER_TEXT}
                value={search}
                onChangeText={changeSearch}
              />
              {search ? (
                <Touchable
                  accessibilityLabel={texts.SPOKEN_CLEAR_TEXT}
                  style={theme.TELESALE_JOB_FAQS_SEARCH_CLEAR_BUTTON_BLOCK_STYLE}
                  onPress={() => changeSearch("")}
                >
                  <Text style={theme.TELESALE_JOB_FAQS_SEARCH_CLEAR_BUTTON_TEXT_STYLE}>×</Text>
                </Touchable>
              ) : null}
            </View>
            <View style={theme.TELESALE_JOB_FAQS_LIST_BLOCK_STYLE} aria-hidden={Boolean(selectedFaq)}>
              {loading || faqs.length === 0 ? (
                <LoadStateBlock
                  loading={loading}
                  failed={failed}
                  emptyText={texts.TELESALE_JOB_FAQS_EMPTY_TEXT}
                  onRefresh={refresh}
                />
              ) : (
                <FlatList
                  data={faqs}
                  keyExtractor={({ id }) => `faq_item_${id}`}
                  renderItem={({ item, index }) => (
                    <FaqRow faq={item} isFirst={index === 0} onPress={() => setSelectedFaq(item)} />
                  )}
                  refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
                  keyboardDismissMode={keyboardDismissMode}
                  keyboardShouldPersistTaps="handled"
                />
              )}
            </View>
            {selectedFaq ? (
              // Covers the list, which stays mounted to keep its scroll position.
              <ScrollView
                style={theme.TELESALE_JOB_FAQS_DETAIL_CONTAINER_BLOCK_STYLE}
                contentContainerStyle={theme.TELESALE_JOB_FAQS_DETAIL_BLOCK_STYLE}
              >
                <View style={theme.TELESALE_JOB_FAQS_ITEM_DETAIL_HTML_STYLE}>
                  <Html html={selectedFaq.detail ?? ""} contentWidth={width - 2 * (margin + padding)} />
                </View>
              </ScrollView>
            ) : null}
          </View>
          <View style={theme.TELESALE_JOB_FAQS_FOOTER_BLOCK_STYLE}>
            <Touchable style={theme.TELESALE_JOB_FAQS_DISMISS_BUTTON_BLOCK_STYLE} onPress={onDismiss}>
              <Text style={theme.TELESALE_JOB_FAQS_DISMISS_BUTTON_TEXT_STYLE}>
                {texts.TELESALE_JOB_FAQS_DISMISS_BUTTON_TITLE_TEXT}
              </Text>
            </Touchable>
          </View>
        </View>
      </KeyboardAvoidingBlock>
    </View>
  );
}

/**
 * One question in the list. `isFirst` changes just the style, and a question without an outline
 * shows its title alone, with no empty line below. The row doesn't know which question is open; it
 * reports the press, and the modal stores the question.
 */
function FaqRow({ faq, isFirst, onPress }: { faq: Faq; isFirst: boolean; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      style={[theme.TELESALE_JOB_FAQS_ITEM_BLOCK_STYLE, isFirst && theme.TELESALE_JOB_FAQS_ITEM_FIRST_STYLE]}
      onPress={onPress}
    >
      <View style={theme.TELESALE_JOB_FAQS_ITEM_CONTENT_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_FAQS_ITEM_TITLE_TEXT_STYLE}>{faq.title}</Text>
        {faq.outline ? (
          <Text style={theme.TELESALE_JOB_FAQS_ITEM_OUTLINE_TEXT_STYLE}>{faq.outline}</Text>
        ) : null}
      </View>
      <Image source={theme.IMAGE_ICON_ARROW_RIGHT} style={theme.TELESALE_JOB_FAQS_ITEM_IMAGE_STYLE} />
    </Touchable>
  );
}
