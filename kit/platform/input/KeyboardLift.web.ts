export { View as KeyboardLift } from "react-native";
