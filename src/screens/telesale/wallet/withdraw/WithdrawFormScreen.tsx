/*
 * Collects the bank details and the amount of a withdrawal, checks them against the available
 * balance and passes them to the sender of the session. The typed text lives in `form`, and the
 * plain fields and the amount hook both write to it. Pressing the button validates first and then
 * runs the action, which ends in one of three messages: arrived, unknown or failed. The user
 * record supplies the balances and decides whether the form is shown at all. Both ways back go
 * through one handler, which protects a running request and typed text.
 */
import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useRef, useState } from "react";
import { Keyboard, Text, type TextInput, View } from "react-native";
import { getUserInfo } from "../../../../api/user";
import { useAppEmit } from "../../../../CoreInstances";
import { BackHeader } from "../../../../common/BackHeader";
import { useAction } from "../../../../common/hooks/useAction";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { EventNames } from "../../../../constants/EventNames";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useLeaveGuard } from "../../../../navigation/useLeaveGuard";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { useAmountInput } from "./useAmountInput";
import { WithdrawalSender } from "./WithdrawalSender";
import { WithdrawInput } from "./WithdrawInput";
import { emptyForm, toRequest, validateWithdrawal, type WithdrawForm } from "./withdrawForm";

/** The form for a new withdrawal. */
export function WithdrawFormScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const emit = useAppEmit();
  const { showError, showInformation, confirm } = useAlerts();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  // Created when the form opens, not when it is submitted. After a restart of the application, a withdrawal that got no
  // response can be retried only after a delay. That delay starts here, so that it is over when the agent has filled in
  // the form.
  const sender = WithdrawalSender.ofSession(token, session?.user.uid ?? "");
  // Kept by the screen and not by the inputs, which are unmounted while `loading` is true. The
  // typed text is therefore still there when the fields return.
  const [form, setForm] = useState(emptyForm);
  // A ref, because storing an input must not cause a render. React calls the ref callbacks with
  // null when an input is unmounted, so each use has to allow for a missing one.
  const inputs = useRef<Partial<Record<keyof WithdrawForm, TextInput | null>>>({});
  // Only `balance` limits a withdrawal, while the first of the two displayed sums also includes
  // `balance2`. With 9,750,000 and 2,730,500 the form shows 12,480,500 in total but refuses
  // 9,800,000.
  const {
    record: user,
    loading,
    error,
    reload,
    refresh,
  } = useRecord(async () => (await getUserInfo(token)).user);

  // The action has three endings: true for a withdrawal that has arrived, false for an unknown
  // outcome, and an exception, which goes to `onError`.
  const { run: createWithdraw, running } = useAction(
    async () => {
      const hasArrived = await sender.create(toRequest(form));
      // Both events are also emitted for an unknown outcome, because the server may have entered
      // the withdrawal and changed the balance. An exception from `create` skips them.
      emit(EventNames.EVENT_NAME_TELESALE_WITHDRAW_HISTORY_SHOULD_REFRESH);
      emit(EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH);
      // Only a sure arrival updates the limit for the next amount: after 1,250,000 out of
      // 9,750,000, it is 8,500,000.
      if (hasArrived) {
        reload();
        showInformation(texts.TELESALE_WITHDRAW_FORM_CREATE_SUCCESS_TEXT);
      } else {
        // Does not reload the balance of this form. If the withdrawal has succeeded after all, the new balance may be
        // too low for the same amount, and the form would reject the retry.
        showError(texts.TELESALE_WITHDRAW_FORM_CREATE_UNKNOWN_TEXT);
      }
    },
    {
      loading: { look: "TELESALE_WITHDRAW_FORM", text: texts.LOADING_TEXT },
      // Kept apart from the text for an unknown outcome, because here the agent is told that the
      // withdrawal has failed.
      onError: () => showError(texts.TELESALE_WITHDRAW_FORM_CREATE_ERROR_TEXT),
    },
  );

  // The button is rendered only with a loaded `user`, so `user &&` satisfies the types and does
  // not let a form pass unchecked. An empty validation result means that the form may be sent.
  const onCreateButtonPressed = () => {
    Keyboard.dismiss();
    const validationError = user && validateWithdrawal(form, user.balance, texts);
    if (validationError) showError(validationError);
    else createWithdraw();
  };

  // Serves the button in the header, too, through `useLeaveGuard`. Whoever calls it passes in
  // `leave`, and nothing happens to the screen until that is called.
  const onHardBackButtonPressed = (leave: () => void) => {
    // The agent cannot leave during a request, because its result is shown on this screen.
    if (running) return;
    // Empty strings are false, so a single filled field is enough for the question. An untouched
    // form is left at once.
    if (Object.values(form).some(Boolean))
      confirm(texts.TELESALE_WITHDRAW_FORM_CONFIRMATION_EXIT_TEXT, leave);
    else leave();
  };
  // The header has to use this wrapped handler. Calling the navigation directly would skip the
  // question and the check for a running request.
  const onBackButtonPressed = useLeaveGuard(onHardBackButtonPressed);

  // Builds the props that the fields share. `next` names the field that the Next key of the
  // keyboard focuses, so the pairs passed in the JSX form a chain from "bankName" to "amount" and
  // must follow the visible order. Without `next` there is no submit handler, and the field counts
  // as the last.
  const getInputProps = (name: keyof WithdrawForm, next?: keyof WithdrawForm) => ({
    ref: (input: TextInput | null) => {
      inputs.current[name] = input;
    },
    value: form[name],
    // Starts from the latest state and not from the `form` of this render, so that changes in
    // quick succession do not undo each other.
    onChangeText: (text: string) => setForm((before) => ({ ...before, [name]: text })),
    // Looks the input up at the time of the press, since the ref is filled only after the render.
    onPressed: () => inputs.current[name]?.focus(),
    onSubmitEditing: next && (() => inputs.current[next]?.focus()),
    isLast: !next,
  });

  // These props are spread after those of `getInputProps("amount")`, so they replace the plain
  // ones of the same name. In the opposite order the separators and the cursor would no longer be
  // looked after. The input is passed as a function, because it does not exist yet during the
  // first render.
  const amountInput = useAmountInput(
    form.amount,
    (amount) => setForm((before) => ({ ...before, amount })),
    () => inputs.current.amount,
  );

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_WITHDRAW_FORM"
        title={texts.TELESALE_WITHDRAW_FORM_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {user && !loading ? (
          <View style={theme.TELESALE_WITHDRAW_FORM_CONTENT_BLOCK_STYLE}>
            <View style={theme.TELESALE_WITHDRAW_FORM_BALANCE_BLOCK_STYLE}>
              <Balance
                isFirst
                label={texts.TELESALE_WITHDRAW_FORM_BALANCE_TITLE_TEXT}
                amount={user.balance + user.balance2}
              />
              <Balance
                label={texts.TELESALE_WITHDRAW_FORM_BALANCE_AVAILABLE_TITLE_TEXT}
                amount={user.balance}
              />
            </View>
            <KeyboardScrollView
              style={theme.TELESALE_WITHDRAW_FORM_INPUT_SCROLL_BLOCK_STYLE}
              contentContainerStyle={theme.TELESALE_WITHDRAW_FORM_INPUT_SCROLL_CONTAINER_BLOCK_STYLE}
              keyboardShouldPersistTaps="handled"
              refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
            >
              <WithdrawInput
                {...getInputProps("bankName", "bankBranch")}
                isFirst
                icon={theme.IMAGE_BANK}
                label={texts.TELESALE_WITHDRAW_BANK_NAME_TEXT}
              />
              <WithdrawInput
                {...getInputProps("bankBranch", "accountName")}
                icon={theme.IMAGE_BANK}
                label={texts.TELESALE_WITHDRAW_BANK_BRANCH_TEXT}
              />
              <WithdrawInput
                {...getInputProps("accountName", "accountNumber")}
                icon={theme.IMAGE_CONTACT}
                label={texts.TELESALE_WITHDRAW_ACCOUNT_NAME_TEXT}
              />
              <WithdrawInput
                {...getInputProps("accountNumber", "amount")}
                icon={theme.IMAGE_IDENTITY_CARD}
                label={texts.TELESALE_WITHDRAW_ACCOUNT_NUMBER_TEXT}
              />
              <WithdrawInput
                {...getInputProps("amount")}
                {...amountInput}
                icon={theme.IMAGE_COIN}
                label={texts.TELESALE_WITHDRAW_AMOUNT_TEXT}
                keyboardType="numeric"
              />
            </KeyboardScrollView>
            <View style={theme.TELESALE_WITHDRAW_FORM_BUTTONS_BLOCK_STYLE}>
              <Touchable
                style={theme.TELESALE_WITHDRAW_FORM_CREATE_BUTTON_BLOCK_STYLE}
                onPress={onCreateButtonPressed}
              >
                <Text style={theme.TELESALE_WITHDRAW_FORM_CREATE_BUTTON_TEXT_STYLE}>
                  {texts.TELESALE_WITHDRAW_FORM_CREATE_BUTTON_TITLE_TEXT}
                </Text>
              </Touchable>
            </View>
          </View>
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_WITHDRAW_FORM_USER_INFORMATION_EMPTY_TEXT}
            onRefresh={refresh}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Adds the colon to the label and formats the number, so callers pass both plain: "Balance" and
 * 12480500 become "Balance:" and "12,480,500".
 */
function Balance({ label, amount, isFirst }: { label: string; amount: number; isFirst?: boolean }) {
  const theme = useTheme();
  return (
    <View
      style={[
        theme.TELESALE_WITHDRAW_FORM_BALANCE_PART_BLOCK_STYLE,
        isFirst && theme.TELESALE_WITHDRAW_FORM_BALANCE_PART_FIRST_STYLE,
      ]}
    >
      <Text style={theme.TELESALE_WITHDRAW_FORM_BALANCET_PART_LABLE_TEXT_STYLE}>{`${label}:`}</Text>
      <Text style={theme.TELESALE_WITHDRAW_FORM_BALANCET_PART_VALUE_TEXT_STYLE}>
        {MoneyHelper.toString(amount)}
      </Text>
    </View>
  );
}
