// The ending is the browser file's own: Metro takes a plain ".ts" before any ".web.tsx".
export { RefreshControl } from "react-native";
