/*
 * Loads the numbers that agents may call from, works out a default and lets the agent choose
 * another one in an action sheet. A choice made on this screen goes before the default. Only the
 * number's ID is stored, and it is checked against the server's list at the next load.
 */
import { useRecord } from "kit/hooks/useRecord";
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { useState } from "react";
import { getCallCenterNumbers } from "../../../api/callCenter";
import type { CallCenterNumber } from "../../../api/records/callCenter";
import { useAction } from "../../../common/hooks/useAction";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { StorageKeys } from "../../../constants/StorageKeys";
import { useTexts } from "../../../languages/useTexts";
import { KeyValueStorage } from "../../../services/KeyValueStorage";

const key = StorageKeys.KEY_CALL_CENTER_SELECTED_CALL_FROM_NUMBER;

async function loadNumbers(token: string) {
  const { data } = await getCallCenterNumbers(token);
  const numbers = data.filter(({ can_outbound }) => can_outbound === 1);
  // A failed read counts as no selection, so a storage problem does not block calls.
  const storedSelection = await KeyValueStorage.get<{ id: number }>({ key }).catch(() => null);
  const storedNumber = numbers.find(({ id }) => id === storedSelection?.id);
  // The stored number is gone or may no longer call out, so the selection is forgotten. Nothing
  // waits for the removal.
  if (storedSelection && !storedNumber) KeyValueStorage.remove({ key }).catch(() => {});
  // A lone number needs no choice. With two numbers and no valid selection there is no default,
  // and the agent has to pick one.
  return { numbers, defaultNumber: storedNumber ?? (numbers.length === 1 ? numbers[0] : undefined) };
}

/** Lets the agent select the company's number to call from. The selection is stored on the device. */
export function useFromNumber(token: string) {
  const texts = useTexts();
  const openSheet = useActionSheet();
  const { showError } = useAlerts();
  const trackVisibility = useTrackVisibility();
  const { record } = useRecord(() => loadNumbers(token));
  const [chosenNumber, setChosenNumber] = useState<CallCenterNumber | null>(null);

  const openNumberSheet = (numbers: CallCenterNumber[]) => {
    if (numbers.length === 0) {
      showError(texts.CALL_CENTER_CALLOUT_ERROR_NO_NUMBERS_TEXT);
      return;
    }
    const choices = numbers.map((number) => ({
      title: `[${number.telco}] ${number.number}`,
      // The choice applies at once. If storing it fails, it is merely not remembered for the next
      // time.
      onPress: () => {
        setChosenNumber(number);
        KeyValueStorage.set({ key, value: { id: number.id } }).catch(() => {});
      },
    }));
    openSheet(
      texts.CALL_CENTER_CALLOUT_SELECT_NUMBER_ACTION_SHEET_TITLE_TEXT,
      choices,
      texts.CALL_CENTER_CALLOUT_SELECT_NUMBER_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );
  };
  const { run: loadAndOpenSheet } = useAction(
    async () => {
      // Has to be created before the request, so that the sheet does not open over another screen
      // if the agent leaves meanwhile.
      const checkStillVisible = trackVisibility();
      // These numbers go to the sheet only and leave `record` as it is. Even a lone number must
      // then be picked by hand.
      const { numbers } = await loadNumbers(token);
      if (checkStillVisible()) openNumberSheet(numbers);
    },
    {
      loading: { look: "CALL_CENTER", text: texts.LOADING_TEXT },
      onError: () => showError(texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT),
    },
  );
  // If the screen has no numbers, for example after a failed request, they are fetched again.
  const onSelectFromNumberPressed = () =>
    record?.numbers.length ? openNumberSheet(record.numbers) : void loadAndOpenSheet();

  return { selectedFromNumber: chosenNumber ?? record?.defaultNumber ?? null, onSelectFromNumberPressed };
}
