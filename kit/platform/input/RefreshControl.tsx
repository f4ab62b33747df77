// This file must end in ".tsx" like the one for browsers: Metro prefers a plain ".ts" to ".web.tsx".
export { RefreshControl } from "react-native";
