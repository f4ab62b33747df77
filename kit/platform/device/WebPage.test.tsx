/*
 * Checks the props that `WebPage` hands to the web view, by calling its link handler directly
 * instead of loading a page.
 */
import { render, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { WebView } from "react-native-webview";
import { WebPage } from "./WebPage";

// After the URL, each row tells whether the link is in the top frame, loads inside and opens
// outside. `about:srcdoc` loads only because it is in an inner frame, while `intent:` does
// neither.
test.each([
  ["https://kestrel.example/next", true, true, false],
  ["tel:0901234567", true, false, true],
  ["intent://pay#Intent;end", true, false, false],
  ["about:srcdoc", false, true, false],
])("follows or blocks a page's link to %s", (url, isTopFrame, staysInside, opensOutside) => {
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  render(<WebPage url="https://kestrel.example" />);
  const { originWhitelist, onShouldStartLoadWithRequest } = screen.UNSAFE_getByType(WebView).props;
  expect(originWhitelist).toEqual(["*"]);
  expect(onShouldStartLoadWithRequest({ url, isTopFrame })).toBe(staysInside);
  // The empty list matters for blocked links: they must not reach another application either.
  expect(openURL.mock.calls).toEqual(opensOutside ? [[url]] : []);
  openURL.mockRestore();
});

test("a page has no access to location, microphone and camera", () => {
  render(<WebPage url="https://kestrel.example" />);
  expect(screen.UNSAFE_getByType(WebView).props).toMatchObject({
    geolocationEnabled: false,
    mediaCapturePermissionGrantType: "deny",
  });
});
