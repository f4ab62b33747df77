import NetInfo from "@react-native-community/netinfo";

// Turns off the library's reachability check, which polls a third-party server. This must run before any listener is
// added, because `configure` removes all listeners.
NetInfo.configure({ reachabilityShouldRun: () => false });
