/*
 * Checks the login, language and registration screens from the outside: the tests type and press
 * as an agent would, then look at the alerts, the store, the stored values and the requests that
 * the sandbox received. renderForm gives each test a screen, a cleared alert mock and a spy on
 * resetTo, which shows where a successful form leads. Faults are set with sandbox.control before
 * the press that sends the request, since they decide how it is answered.
 */
import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { device } from "kit/platform/device/device";
import type { ReactElement } from "react";
import { TextInput } from "react-native";
import { RouteNames } from "../../constants/RouteNames";
import { KeyValueStorage } from "../../services/KeyValueStorage";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { AuthenticationByAccountScreen } from "./AuthenticationByAccountScreen";
import { AuthenticationMainScreen } from "./AuthenticationMainScreen";
import { AuthenticationRegisterScreen } from "./AuthenticationRegisterScreen";

const sandbox = prepareSandbox();
/**
 * The replacement shows nothing and returns an empty function, so code that calls the result does
 * not fail.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
// Reading the device id fails in these tests, which is why the request bodies below expect
// device_id to be null: a failed read must not stop a login or a registration.
jest.spyOn(device, "getId").mockRejectedValue(new Error("not allowed"));

/**
 * The alert mock is shared by the whole file, so it is cleared here. Otherwise,
 * waitForAlertMessage would return the message of an earlier test.
 */
function renderForm(form: ReactElement) {
  alert.mockClear();
  const { instances, store } = renderScreen(form);
  instances.userInitialStart = jest.fn();
  return { store, resetTo: jest.spyOn(instances.NavigationService, "resetTo") };
}

/**
 * The keys are placeholders, as in { Username: "linh" }. An empty object changes nothing, and a
 * placeholder that is not on the screen makes the query throw.
 */
const fill = (values: Record<string, string>) => {
  for (const [placeholder, text] of Object.entries(values)) {
    fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
  }
};
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Looks the button up once, so the second press does not depend on the button still being found
 * after the first.
 */
const pressTwice = (name: string) => {
  const button = screen.getByRole("button", { name });
  fireEvent.press(button);
  fireEvent.press(button);
};
/** Presses Enter in each field. Returns the positions of the fields that got the focus. */
const pressEnterInEachField = () => {
  const inputs = screen.UNSAFE_getAllByType(TextInput);
  // The inputs share one mocked focus function, so the mock of the first input records the calls
  // for the others too, and contexts holds the instance of each call.
  const focus = jest.mocked(inputs[0]?.instance.focus);
  focus.mockClear();
  for (const input of inputs) fireEvent(input, "submitEditing");
  // With two fields, Enter in field 0 focuses field 1 and Enter in the last one focuses nothing,
  // so the result is [1]. With four fields, it is [1, 2, 3].
  return focus.mock.contexts.map((focused: unknown) =>
    inputs.findIndex(({ instance }) => instance === focused),
  );
};
/**
 * Returns the second argument of the first alert since renderForm. Later alerts of the same test
 * do not change the result.
 */
const waitForAlertMessage = async () => {
  await waitFor(() => expect(alert).toHaveBeenCalled());
  return alert.mock.calls[0]?.[1];
};

describe("login", () => {
  test("a double press sends one request, which includes the device fields", async () => {
    const { resetTo, store } = renderForm(<AuthenticationByAccountScreen />);
    fill({ Username: "linh", Password: "kestrel" });
    // Otherwise, phones would start the username with a capital letter.
    expect(screen.getByPlaceholderText("Username")).toHaveProp("autoCapitalize", "none");
    const password = screen.getByPlaceholderText("Password");
    expect(password).toHaveProp("secureTextEntry", true);
    press("Show password");
    expect(password).toHaveProp("secureTextEntry", false);
    press("Hide password");
    expect(password).toHaveProp("secureTextEntry", true);
    // Both presses come before the response, so the form has to ignore the second one while the
    // first request is running. The check for one received request below depends on this.
    pressTwice("Login");
    await waitFor(() => expect(resetTo).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE));
    expect(store.getState().appAuthenticatedData.current?.user.username).toBe("linh");
    expect(screen.queryByText("Loading...")).toBeNull();

    const requests = await sandbox.received("/auth");
    expect(requests).toHaveLength(1);
    // toEqual also fails on unexpected keys with a defined value, so a new field in the request
    // must be added here.
    expect(requests[0].body).toEqual({
      username: "linh",
      device_id: null,
      os: "ios",
      app_name: expect.any(String),
      app_version: expect.any(String),
    });
  });

  // The username is checked before the password. A password of one space passes the blank check
  // and ends in the message for a failed login instead.
  test.each([
    [{}, "Username can't be left blank"],
    [{ Username: "linh" }, "Password can't be left blank"],
    [{ Username: "linh", Password: " " }, "Login fail, please check your username and password"],
  ])("shows an error message for %p", async (values, message) => {
    renderForm(<AuthenticationByAccountScreen />);
    fill(values);
    press("Login");
    expect(await waitForAlertMessage()).toBe(message);
  });

  test("keeps the entered text when the connection is lost", async () => {
    await sandbox.control("faults", { path: "/auth", disconnect: true });
    renderForm(<AuthenticationByAccountScreen />);
    fill({ Username: "linh", Password: "kestrel" });
    // Enter in the password field submits the form, so no button is pressed in this test.
    expect(pressEnterInEachField()).toEqual([1]);
    expect(await waitForAlertMessage()).toBe("Login fail, please try again later");
    expect(screen.getByDisplayValue("linh")).toBeTruthy();
    expect(screen.getByDisplayValue("kestrel")).toBeTruthy();
  });
});

describe("change of language", () => {
  test("is stored on the phone, and translates the screen without clearing the inputs", async () => {
    const { store } = renderForm(<AuthenticationByAccountScreen />);
    fill({ Username: "linh" });
    press("Change language");
    press("Vietnamese");
    // Shown until the choice is stored and the texts of the new language are loaded.
    expect(screen.getByText("Loading...")).toBeTruthy();
    expect(await screen.findByText("Đăng nhập")).toBeTruthy();
    expect(screen.getByDisplayValue("linh")).toBeTruthy();
    expect(store.getState().appLanguage.current).toBe("vn");
    expect(await KeyValueStorage.get({ key: "KEY_LANGUAGE_TYPE" })).toEqual({ type: "vn" });
  });

  test("has no effect when the new language cannot be stored", async () => {
    // Rejects a single call, so the choice fails to be stored here while later calls of set work
    // again.
    jest.spyOn(KeyValueStorage, "set").mockRejectedValueOnce(new Error("disk full"));
    const { store } = renderForm(<AuthenticationMainScreen />);
    press("Change language");
    press("Vietnamese");
    expect(await waitForAlertMessage()).toBe("Change language fail, please try again later");
    expect(store.getState().appLanguage.current).toBe("en");
  });
});

describe("registration", () => {
  // Valid as a whole, so that a test can spoil a single field. The passwords contain spaces and
  // accented letters, which the form must accept.
  const newAgent = {
    Email: "an.nguyen@example.com",
    Mobile: "+84901234567",
    Password: "Bí mật 1",
    "Confirm password": "Bí mật 1",
  };

  test("starts when Enter is pressed in the last field, and opens the application form", async () => {
    const { resetTo, store } = renderForm(<AuthenticationRegisterScreen />);
    fill(newAgent);
    const getHiddenFields = () =>
      Object.keys(newAgent).filter((name) => screen.getByPlaceholderText(name).props.secureTextEntry);
    expect(getHiddenFields()).toEqual(["Password", "Confirm password"]);
    // Both password fields have a button with this name; index 1 belongs to the confirmation.
    // After the press its label changes, so the name matches a single button again.
    fireEvent.press(screen.getAllByRole("button", { name: "Show password" })[1]);
    expect(getHiddenFields()).toEqual(["Password"]);
    press("Show password");
    expect(getHiddenFields()).toEqual([]);
    // Enter in the fourth field moves no focus but submits the form, so this line also starts the
    // request.
    expect(pressEnterInEachField()).toEqual([1, 2, 3]);
    await waitFor(() => expect(resetTo).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM));
    const [{ body }] = await sandbox.received("/register");
    const device = {
      device_id: null,
      os: "ios",
      app_name: expect.any(String),
      app_version: expect.any(String),
    };
    // The form is not given a username; the mobile number is sent in its place as well.
    expect(body).toEqual({
      partner_id: null,
      type: 0,
      username: "+84901234567",
      email: "an.nguyen@example.com",
      mobile: "+84901234567",
      ...device,
    });
    // Otherwise, the next start of the application would open the login screen.
    const token = store.getState().appAuthenticatedData.current?.token;
    expect(await KeyValueStorage.get({ key: "KEY_AUTHENTICATION_DATA" })).toEqual({ token });
  });

  test("logs in to the new account on a retry after a lost response", async () => {
    // The account is created although the response is lost, so the second attempt finds that it
    // exists. registerOrLogin then logs in with the same password. The count of 1 spares the
    // retry.
    await sandbox.control("faults", { path: "/register", losesAnswer: true, count: 1 });
    const { resetTo } = renderForm(<AuthenticationRegisterScreen />);
    // Another email and mobile number keep this account apart from that of newAgent.
    fill({ ...newAgent, Email: "binh@example.com", Mobile: "0901234599" });
    press("Register");
    expect(await waitForAlertMessage()).toBe("Register fail, please try again later");
    press("Register");
    await waitFor(() => expect(resetTo).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM));
  });

  test("opens the telesale screens for a partner's agent", async () => {
    // The faked reply carries the token and user of an existing login, and its content leads to
    // the telesale screens instead of the application form.
    const { token, user } = await sandbox.login("yen");
    await sandbox.control("faults", { path: "/register", reply: { success: true, token, user } });
    const { resetTo } = renderForm(<AuthenticationRegisterScreen />);
    fill(newAgent);
    press("Register");
    await waitFor(() => expect(resetTo).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE));
  });

  test.each([
    [{}, "Email can't be left blank"],
    [{ Email: "an.nguyen" }, "Email has invalid format"],
    [{ Mobile: "" }, "Mobile can't be left blank"],
    [{ Mobile: "090 123-4567" }, "Mobile has invalid format"],
    [{ Password: "" }, "Password can't be left blank"],
    [{ "Confirm password": "" }, "Confirm password can't be left blank"],
    [{ "Confirm password": "bí mật 1" }, "Password and confirm password not matched"],
  ])("shows an error message and sends no request for %p", async (values, message) => {
    renderForm(<AuthenticationRegisterScreen />);
    // The first case leaves the whole form empty. The others override one field of a valid form,
    // so { Email: "an.nguyen" } can fail on the email format alone.
    fill(Object.keys(values).length > 0 ? { ...newAgent, ...values } : {});
    press("Register");
    expect(await waitForAlertMessage()).toBe(message);
    expect(await sandbox.received("/register")).toEqual([]);
  });

  // Code 6 and a missing code give the general text. For an account that already exists,
  // registerOrLogin first tries to log in; when that fails too, the original refusal decides the
  // message.
  test.each([
    [3, "Register fail, email already exists"],
    [4, "Register fail, mobile already exists"],
    [5, "Register fail, username already exists"],
    [6, "Register fail, please try again later"],
    [7, "Register fail, users limit reached"],
    [undefined, "Register fail, please try again later"],
  ])("keeps the entered text when the server rejects it with code %p", async (code, message) => {
    await sandbox.control("faults", { path: "/register", reply: { success: false, code } });
    renderForm(<AuthenticationRegisterScreen />);
    fill(newAgent);
    press("Register");
    expect(await waitForAlertMessage()).toBe(message);
    expect(screen.getByDisplayValue("an.nguyen@example.com")).toBeTruthy();
  });
});
