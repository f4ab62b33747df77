import { registerRootComponent } from "expo";
import { AppRoot } from "./src/AppRoot";
import "./src/platform/backgroundMessages";

registerRootComponent(AppRoot);
