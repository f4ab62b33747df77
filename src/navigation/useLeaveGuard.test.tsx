/*
 * Mounts a stack of three screens in which only the form has a leave guard, and follows one form
 * from its opening until after it has closed. The mocked guard never answers by itself: it stores
 * its callback in confirm, and the test calls that later, as an agent would. NavigationService and
 * open both get the navigator from the ref, so they can be used only after the first render.
 */
import { createStaticNavigation } from "@react-navigation/native";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { useCoreInstances } from "../CoreInstances";
import { RouteNames } from "../constants/RouteNames";
import { renderScreen } from "../testing/renderScreen";
import { createStack } from "./createStack";
import { useLeaveGuard } from "./useLeaveGuard";

const {
  NAVIGATION_SCREEN_TELESALE_WITHDRAW_HISTORY: historyScreen,
  NAVIGATION_SCREEN_TELESALE_WITHDRAW_FORM: formScreen,
  NAVIGATION_SCREEN_CALL_CENTER_CALLIN: callScreen,
} = RouteNames;

/** Confirms the question of the form. */
let confirm = () => {};
/**
 * Only the latest callback is kept, so a new question replaces the one before it.
 */
const askToLeave = jest.fn((leave: () => void) => {
  confirm = leave;
});

function Form() {
  const onBackButtonPressed = useLeaveGuard(askToLeave);
  return <Text onPress={onBackButtonPressed}>Back</Text>;
}

const EmptyScreen = () => null;
const Screens = createStaticNavigation(
  createStack({
    screens: { [historyScreen]: EmptyScreen, [formScreen]: Form, [callScreen]: EmptyScreen },
    screenLayout: ({ children }) => children,
    initialRouteName: historyScreen,
  }),
);

let open: (routeName: string) => void;

function Application() {
  const { NavigationService } = useCoreInstances()();
  return (
    <Screens
      ref={(navigator) => {
        NavigationService.setNavigator(navigator);
        open = (routeName) => act(() => navigator?.navigate(routeName as never));
      }}
    />
  );
}

test("a confirmed question closes only its own form, and a closed form asks no more questions", () => {
  const navigation = renderScreen(<Application />).instances.NavigationService;
  const openNotification = jest.fn();
  open(formScreen);
  fireEvent.press(screen.getByText("Back"));
  open(callScreen);
  // The call screen has the focus now, so the stored callback does nothing. Without the focus
  // check in useLeaveGuard, it would close the call screen.
  act(() => confirm());
  expect(navigation.getActiveRouteName()).toBe(callScreen);

  act(() => void navigation.goBack());
  navigation.leaveGuards.leave(openNotification);
  expect(openNotification).not.toHaveBeenCalled();
  // This question came from leaveGuards, so the confirmation closes the form first and then runs
  // openNotification.
  act(() => confirm());
  expect(navigation.getActiveRouteName()).toBe(historyScreen);
  expect(openNotification).toHaveBeenCalledTimes(1);

  askToLeave.mockClear();
  // The closed form has removed its guard, so the callback runs at once.
  navigation.leaveGuards.leave(openNotification);
  expect(askToLeave).not.toHaveBeenCalled();
  expect(openNotification).toHaveBeenCalledTimes(2);
});
