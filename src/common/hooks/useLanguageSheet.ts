import { type LanguageType, LanguageTypes } from "../../constants/LanguageTypes";
import { StorageKeys } from "../../constants/StorageKeys";
import { useTexts } from "../../languages/useTexts";
import { KeyValueStorage } from "../../services/KeyValueStorage";
import { useStoreActions } from "../../store/hooks";
import { useActionSheet } from "./useActionSheet";
import { useAlerts } from "./useAlerts";

type Screen =
  | "AUTHENTICATION_MAIN"
  | "AUTHENTICATION_BY_ACCOUNT"
  | "AUTHENTICATION_REGISTER"
  | "APPLICATION_FORM"
  | "APPLICATION_UNVERIFIED"
  | "TELESALE_TABS_MORE";

/**
 * Opens the choice of the language, which is kept on the device and changes every screen at once.
 *
 * @param screen whose texts the sheet shows
 */
export function useLanguageSheet(screen: Screen) {
  const texts = useTexts();
  const openActionSheet = useActionSheet();
  const { showError } = useAlerts();
  const { changeLanguage } = useStoreActions();

  const choose = async (type: LanguageType) => {
    try {
      await KeyValueStorage.set({ key: StorageKeys.KEY_LANGUAGE_TYPE, value: { type } });
      changeLanguage(type);
    } catch {
      showError(texts[`${screen}_CHANGE_LANGUAGE_ERROR_TITLE_TEXT`]);
    }
  };

  return () =>
    openActionSheet(
      texts[`${screen}_SELECT_LANGUAGE_ACTION_SHEET_TITLE_TEXT`],
      [
        {
          title: texts[`${screen}_SELECT_LANGUAGE_ACTION_SHEET_OPTION_EN_TEXT`],
          onPress: () => choose(LanguageTypes.LANGUAGE_TYPE_EN),
        },
        {
          title: texts[`${screen}_SELECT_LANGUAGE_ACTION_SHEET_OPTION_VN_TEXT`],
          onPress: () => choose(LanguageTypes.LANGUAGE_TYPE_VN),
        },
      ],
      texts[`${screen}_SELECT_LANGUAGE_ACTION_SHEET_OPTION_CANCEL_TEXT`],
    );
}
