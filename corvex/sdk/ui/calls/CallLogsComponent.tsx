/*
 * Shows the user's paid calls in a searchable list. Two sources feed the same state: useReload
 * requests the full list, and an event adds single calls as they are reported. The reload replaces
 * the state, so calls reported during the request are also kept in a ref and merged into the
 * response. The search text only filters what is drawn and never changes the stored logs.
 */
import { LongList } from "kit/layers/LongList";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { useRef, useState } from "react";
import type { PaidCallLog } from "../../core/records/calls";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexEvent, useCorvexSdk, useReload } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { SearchBlockComponent } from "../widgets/SearchBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { CallLogBlockComponent, otherPhoneNumberOf } from "./CallLogBlockComponent";

/**
 * Adds calls at the front, except those that are in the list already. A call that is reported while the list is loading
 * may also be in the response.
 */
const prependNewLogs = (logs: readonly PaidCallLog[], newLogs: readonly PaidCallLog[]) => [
  ...newLogs.filter(({ callId }) => !logs.some((log) => log.callId === callId)),
  ...logs,
];

/** The log of calls from and to phone numbers, the latest first. */
export function CallLogsComponent(props: ScreenProps<"CallLogsComponent">) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const [callLogs, setCallLogs] = useState<readonly PaidCallLog[]>([]);
  /** The calls reported by events since the list was last requested. */
  const reportedLogs = useRef<readonly PaidCallLog[]>([]);
  // Stays true until the first request succeeds, also after a failed one, and is never set back to
  // true. A call reported in the meantime is drawn at once, because the list takes precedence over
  // the empty block.
  const [isLoading, setIsLoading] = useState(true);
  const [searchText, setSearchText] = useState("");
  useHardwareBack(props);

  useReload(async () => {
    // Must be cleared before the request starts. Clearing it after the await would lose the calls
    // reported meanwhile.
    reportedLogs.current = [];
    // After an error, the list is loaded again on the next reconnect.
    const response = await CorvexCore.getPaidCallLogs().catch(() => null);
    if (!response) return;
    // With a response of calls 3, 2, 1 and reported calls 4, 3, the result is 4, 3, 2, 1.
    setCallLogs(prependNewLogs(response.list, reportedLogs.current));
    setIsLoading(false);
  });
  useCorvexEvent("EVENT_NAME_PAID_CALL_LOG_RETURN", (log) => {
    reportedLogs.current = [log, ...reportedLogs.current];
    // The updater form reads the latest list, even if several events arrive before a render. A
    // call that is reported twice is added once, which keeps the list keys unique.
    setCallLogs((currentLogs) => prependNewLogs(currentLogs, [log]));
  });

  // Matches the text anywhere in the number of the other party, and an empty search text matches
  // each log. The order of the logs is kept.
  const filteredLogs = callLogs.filter((log) => otherPhoneNumberOf(log).includes(searchText));
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("CALL_LOGS_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SearchBlockComponent
          containerStyle={CustomStyle.getStyle("CALL_LOGS_SEARCH_BLOCK_STYLE")}
          placeholder={Language.getText("CALL_LOGS_SEARCH_PLACEHOLDER_TEXT")}
          onSearchTextChanged={setSearchText}
          onSearchTextCleared={() => setSearchText("")}
        />
        {filteredLogs.length > 0 ? (
          <LongList
            style={CustomStyle.getStyle("CALL_LOGS_LIST_STYLE")}
            contentContainerStyle={CustomStyle.getStyle("CALL_LOGS_LIST_CONTAINER_STYLE")}
            data={filteredLogs}
            keyExtractor={({ callId }) => String(callId)}
            renderItem={({ item }) => (
              <CallLogBlockComponent callLog={item} onCallLogItemPressed={props.onCallLogItemPressed} />
            )}
            keyboardDismissMode={keyboardDismissMode}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          <EmptyBlockComponent
            emptyText={Language.getText("CALL_LOGS_LIST_EMPTY_TEXT")}
            isLoading={isLoading}
          />
        )}
      </ScreenBodyBlockComponent>
      <ConnectionBlockComponent />
    </ScreenBlockComponent>
  );
}
