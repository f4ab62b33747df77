// Checks how environment variables become URLs. Settings are computed once, when their module
// loads, so each case sets the variables, resets the module registry and requires the module
// again.
afterEach(() => {
  Reflect.deleteProperty(globalThis, "location");
});

// In the second row, "/" leaves just the page's origin, and "/sip" is appended to it, with https
// turned into wss.
test.each([
  [
    "https://api.example.vn/",
    "wss://sip.example.vn/sip",
    "https://api.example.vn",
    "wss://sip.example.vn/sip",
  ],
  ["/", "/sip", "https://agents.example.vn:8443", "wss://agents.example.vn:8443/sip"],
])("the settings %p and %p become the URLs %p and %p", (host, webSocket, expectedHost, expectedWebSocket) => {
  Object.defineProperty(globalThis, "location", {
    configurable: true,
    value: { origin: "https://agents.example.vn:8443" },
  });
  process.env.EXPO_PUBLIC_API_HOST = host;
  process.env.EXPO_PUBLIC_SIP_WEBSOCKET_URL = webSocket;
  jest.resetModules();
  const { settings } = require("./settings");
  expect(settings.apiHost).toBe(expectedHost);
  expect(settings.sipWebSocketUrl).toBe(expectedWebSocket);
});

test("a chat host without a protocol gets https and the port of the chat service", () => {
  const hosts = ["chat.example.vn", "http://localhost:4800/"].map((host) => {
    process.env.EXPO_PUBLIC_CORVEX_HOST = host;
    jest.resetModules();
    return require("./settings").settings.corvexHost;
  });
  // The second host already has a protocol, so it keeps its port and loses only the trailing
  // slash.
  expect(hosts).toEqual(["https://chat.example.vn:9199", "http://localhost:4800"]);
});
