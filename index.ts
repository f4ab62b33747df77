import { registerRootComponent } from "expo";
import { AppRoot } from "./src/AppRoot";
import "./src/platform/backgroundMessages";
import "./src/platform/reachability";

registerRootComponent(AppRoot);
