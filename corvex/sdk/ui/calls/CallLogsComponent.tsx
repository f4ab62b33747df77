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
import { CallLogBlockComponent, counterpartOf } from "./CallLogBlockComponent";

/** Adds new calls at the front. Skips those that the list contains: it may be loaded while their events arrive. */
const inFrontOf = (logs: readonly PaidCallLog[], newer: readonly PaidCallLog[]) => [
  ...newer.filter(({ callId }) => !logs.some((log) => log.callId === callId)),
  ...logs,
];

/** The log of calls from and to phone numbers, the latest first. */
export function CallLogsComponent(props: ScreenProps<"CallLogsComponent">) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const [callLogs, setCallLogs] = useState<readonly PaidCallLog[]>([]);
  /** The calls reported by events since the list was last requested. */
  const reported = useRef<readonly PaidCallLog[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  const [searchText, setSearchText] = useState("");
  useHardwareBack(props);

  useReload(async () => {
    reported.current = [];
    // After an error, the list is loaded again on the next reconnect.
    const answer = await CorvexCore.getPaidCallLogs().catch(() => null);
    if (!answer) return;
    setCallLogs(inFrontOf(answer.list, reported.current));
    setIsLoading(false);
  });
  useCorvexEvent("EVENT_NAME_PAID_CALL_LOG_RETURN", (log) => {
    reported.current = [log, ...reported.current];
    setCallLogs((shown) => inFrontOf(shown, [log]));
  });

  const found = callLogs.filter((log) => counterpartOf(log).includes(searchText));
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
        {found.length > 0 ? (
          <LongList
            style={CustomStyle.getStyle("CALL_LOGS_LIST_STYLE")}
            contentContainerStyle={CustomStyle.getStyle("CALL_LOGS_LIST_CONTAINER_STYLE")}
            data={found}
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
