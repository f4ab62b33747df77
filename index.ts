import { registerRootComponent } from "expo";
import { setSoundMode } from "kit/platform/call/soundMode";
import "kit/platform/device/reachability";
import { announceBackgroundMessages } from "kit/platform/notices/backgroundMessages";
import { AppDescriptor } from "./src/AppDescriptor";
import { AppRoot } from "./src/AppRoot";

// Before the first call: after each one an iPhone goes back to what held before.
void setSoundMode("playing");
announceBackgroundMessages(AppDescriptor.displayName);
registerRootComponent(AppRoot);
