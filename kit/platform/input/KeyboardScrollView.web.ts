// Browsers scroll to the focused input themselves.
export { ScrollView as KeyboardScrollView } from "react-native";
