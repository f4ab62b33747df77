/*
 * Runs each URL through `isSafeLink` with both lists of schemes, because phone and mail links pass
 * only with the longer one.
 */
import { isSafeLink, pageSchemes, textSchemes } from "./links";

// A tab within the scheme or a control character before it breaks the match, so such a URL has no
// scheme.
test.each([
  ["https://kestrel.example/tet", true, true],
  [" HTTP://kestrel.example", true, true],
  ["tel:0901234567", false, true],
  ["mailto:linh@kestrel.example", false, true],
  ["javascript:alert(1)", false, false],
  ["java\tscript:alert(1)", false, false],
  ["\u0001javascript:alert(1)", false, false],
  ["intent://pay#Intent;end", false, false],
  ["data:text/html,https://kestrel.example", false, false],
  ["//kestrel.example", false, false],
  ["", false, false],
  [{ toString: () => "https://kestrel.example" }, false, false],
])("%p opens as a page: %p, from a text: %p", (url, asPage, fromText) => {
  expect(isSafeLink(url, pageSchemes)).toBe(asPage);
  expect(isSafeLink(url, textSchemes)).toBe(fromText);
});
