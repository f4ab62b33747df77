import NetInfo from "@react-native-community/netinfo";

// Turns off the library's reachability check, which polls a third-party server. This must run before listeners are
// added, because it removes them.
NetInfo.configure({ reachabilityShouldRun: () => false });
