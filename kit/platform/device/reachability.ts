import NetInfo from "@react-native-community/netinfo";

// It would ask a server of somebody else, again and again, whether the internet is there. Set before anybody
// listens: listeners from before are dropped.
NetInfo.configure({ reachabilityShouldRun: () => false });
