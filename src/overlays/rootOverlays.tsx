/*
 * Decides for a session whether each overlay has something to show, and builds its element if so.
 * A loader resolves to null when nothing is due, and makes that check before it imports the
 * component. The guide asks the storage, the two forms ask the session's user, and the popup asks
 * the server.
 */
import { getPopup } from "../api/banners";
import { StorageKeys } from "../constants/StorageKeys";
import { KeyValueStorage } from "../services/KeyValueStorage";
import type { LoadOverlay } from "./RootOverlay";

// The component of each overlay is lazy-loaded, because most logins open none.

/** Shown once per installation, not once per agent. */
export const userGuide: LoadOverlay = async (_session, close) => {
  const key = StorageKeys.KEY_USER_GUIDE;
  try {
    if (await KeyValueStorage.get({ key })) return null;
    const { UserGuide } = await import("./UserGuide");
    // Written after the import, so a component that fails to load leaves the guide for a later
    // login; if the write fails, the guide isn't shown.
    await KeyValueStorage.set({ key, value: { showedTime: Date.now() } });
    return <UserGuide close={close} />;
  } catch {
    return null;
  }
};

export const updateKyc: LoadOverlay = async ({ token, user: { kyc } }, close) => {
  // An empty answer counts as missing, but a user without any kyc record gets no form.
  if (!kyc || (kyc.experiences && kyc.hourperday && kyc.expected_income)) return null;
  const { UpdateKyc } = await import("./UpdateKyc");
  return <UpdateKyc token={token} kyc={kyc} close={close} />;
};

export const updatePassword: LoadOverlay = async (session, close) => {
  if (session.user.has_password) return null;
  const { UpdatePassword } = await import("./UpdatePassword");
  return <UpdatePassword session={session} close={close} />;
};

export const userPopup: LoadOverlay = async ({ token }, close) => {
  // A failed request isn't caught here, so it rejects to the caller.
  const { popup } = await getPopup(token);
  if (!popup?.html) return null;
  const { UserPopup } = await import("./UserPopup");
  return <UserPopup popup={popup} dismiss={close} />;
};
