import { registerRootComponent } from "expo";
import { setSoundMode } from "kit/platform/call/soundMode";
import "kit/platform/device/reachability";
import { announceBackgroundMessages } from "kit/platform/notices/backgroundMessages";
import { AppDescriptor } from "./src/AppDescriptor";
import { AppRoot } from "./src/AppRoot";

// Must be set before the first call, because iPhones restore the previous mode after each call.
void setSoundMode("playing");
announceBackgroundMessages(AppDescriptor.displayName);
registerRootComponent(AppRoot);
