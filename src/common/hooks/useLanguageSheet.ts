import { type LanguageType, LanguageTypes } from "../../constants/LanguageTypes";
import { StorageKeys } from "../../constants/StorageKeys";
import { loadTexts, useTexts } from "../../languages/useTexts";
import { KeyValueStorage } from "../../services/KeyValueStorage";
import { useStoreActions } from "../../store/hooks";
import { type LanguageSheetScreen, languageSheetTexts } from "../languageSheetTexts";
import { useAction } from "./useAction";
import { useActionSheet } from "./useActionSheet";
import { useAlerts } from "./useAlerts";

/**
 * Returns a function that opens an action sheet to choose the language. The choice is stored on the device and changes
 * all screens at once.
 *
 * @param screen the screen whose texts the sheet uses
 */
export function useLanguageSheet(screen: LanguageSheetScreen) {
  const texts = useTexts();
  const text = languageSheetTexts(texts)[screen];
  const openActionSheet = useActionSheet();
  const { showError } = useAlerts();
  const { changeLanguage } = useStoreActions();

  const { run: choose } = useAction(
    async (type: LanguageType) => {
      await KeyValueStorage.set({ key: StorageKeys.KEY_LANGUAGE_TYPE, value: { type } });
      await loadTexts(type);
      changeLanguage(type);
    },
    {
      loading: { look: screen, text: texts.LOADING_TEXT },
      onError: () => showError(text.error),
    },
  );

  return () =>
    openActionSheet(
      text.title,
      [
        {
          title: text.english,
          onPress: () => choose(LanguageTypes.LANGUAGE_TYPE_EN),
        },
        {
          title: text.vietnamese,
          onPress: () => choose(LanguageTypes.LANGUAGE_TYPE_VN),
        },
      ],
      text.cancel,
    );
}
