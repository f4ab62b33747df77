import { basename } from "node:path";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { type Customer, createCustomers } from "../../../../sandbox/world/customers";
import { PermissionHelper } from "../../../helpers/PermissionHelper";

/** Two customers that the sandbox knows. */
export const [customer, otherCustomer] = createCustomers() as [Customer, Customer];

export const showAlert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
export const checkMicrophone = jest.spyOn(PermissionHelper, "checkMicrophonePermission");
const audio = jest.requireMock<typeof import("expo-audio")>("expo-audio");
// All tones share this mock.
export const stopTone = jest.spyOn(audio.createAudioPlayer(), "remove");
const playTone = jest.spyOn(audio, "createAudioPlayer");

beforeEach(() => {
  showAlert.mockClear();
  stopTone.mockClear();
  playTone.mockClear();
  checkMicrophone.mockResolvedValue(true);
});

export const getLastAlert = () => showAlert.mock.lastCall?.[1];

/** The files of the tones that were played, in their order. */
export const getPlayedTones = () =>
  playTone.mock.calls.map(([source]) => basename((source as unknown as { testUri: string }).testUri));

export async function press(name: string) {
  const button = await screen.findByRole("button", { name });
  await act(async () => fireEvent.press(button));
}

/** Fills the required fields of the ticket form and submits it. */
export async function submitTicket() {
  fireEvent.changeText(await screen.findByLabelText("Title"), "A question");
  for (const name of ["Question", "Low", "New"]) fireEvent.press(screen.getByRole("radio", { name }));
  fireEvent.press(screen.getByRole("checkbox", { name: "Mạng xã hội" }));
  await press("Submit");
}
