/*
 * Renders past calls as rows of a paged list. A row has two separate press areas: its text opens
 * the call, and the controls below play the recording. The pages come from the owner of the list,
 * and the playback state lives in the `Recordings` object that all rows share, so a row holds no
 * state of its own.
 */
import type { usePagedList } from "kit/hooks/usePagedList";
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { PastCall } from "../../../api/records/call";
import { PagedRows } from "../../../common/PagedRows";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { CallJobLine } from "./CallJobLine";
import { callTime, contactName, contactPhone } from "./callTexts";
import { RecordingControls } from "./RecordingControls";
import type { Recordings } from "./Recordings";

interface RowProps {
  recordings: Recordings;
  /**
   * Receives the whole record, so the screen that opens can show the call without loading it
   * again.
   */
  onItemPress: (call: PastCall) => void;
}

interface ListProps extends RowProps {
  list: ReturnType<typeof usePagedList<PastCall>>;
  /**
   * Separate from the refresh of `list`, because the owner may have more to do: `CallLogScreen`
   * also stops the playback and applies the typed search text.
   */
  onRefresh: () => void;
}

export function CallList({ list, recordings, onItemPress, onRefresh }: ListProps) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <PagedRows
      list={list}
      emptyText={texts.TELESALE_CALL_LOGS_CALLS_EMPTY_TEXT}
      contentStyle={theme.TELESALE_CALL_LIST_BLOCK_STYLE}
      // Render few rows in advance, because each one loads a part of its recording to measure the duration.
      initialNumToRender={5}
      windowSize={5}
      rowKey={({ id }) => `call_item_${id}`}
      renderRow={(call, isFirst) => (
        <CallListItem call={call} isFirst={isFirst} recordings={recordings} onItemPress={onItemPress} />
      )}
      onRefresh={onRefresh}
    />
  );
}

/**
 * One row. For a call without a job and a contact name, the texts for an unknown job and an
 * anonymous contact fill the gaps, as in "5 - Anonymous - 0120000055".
 */
function CallListItem({
  call,
  isFirst,
  recordings,
  onItemPress,
}: RowProps & { call: PastCall; isFirst: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  // Later styles win, so a call that is both converted and reported takes the reported style
  // wherever the two set the same property. `Boolean` turns a count of 0 or a missing list into
  // false, which a style array ignores. `RecordingControls` stays outside the `Touchable`, so that
  // pressing Play does not open the call.
  return (
    <View
      style={[
        theme.TELESALE_CALL_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_CALL_LIST_ITEM_FIRST_STYLE,
        Boolean(call.call_converted) && theme.TELESALE_CALL_LIST_ITEM_CONVERTED_STYLE,
        Boolean(call.reported?.length) && theme.TELESALE_CALL_LIST_ITEM_REPORTED_STYLE,
      ]}
    >
      <Touchable style={theme.TELESALE_CALL_LIST_ITEM_CONTENT_BLOCK_STYLE} onPress={() => onItemPress(call)}>
        <CallJobLine
          look="TELESALE_CALL_LIST_ITEM"
          call={call}
          unknownTitle={texts.TELESALE_CALL_LIST_ITEM_JOB_ANONYMOUS_TEXT}
          convertedTitle={texts.TELESALE_CALL_LIST_ITEM_CONVERTED_TITLE_TEXT}
          reportedTitle={texts.TELESALE_CALL_LIST_ITEM_REPORTED_TITLE_TEXT}
        />
        <Text style={theme.TELESALE_CALL_LIST_ITEM_CALL_ID_TEXT_STYLE}>
          {`${call.id} - `}
          <Text style={theme.TELESALE_CALL_LIST_ITEM_CONTACT_NAME_TEXT_STYLE}>
            {contactName(call) || texts.TELESALE_CALL_LIST_ITEM_NAME_ANONYMOUS_TEXT}
          </Text>
          <Text style={theme.TELESALE_CALL_LIST_ITEM_CONTACT_PHONE_TEXT_STYLE}>
            {` - ${contactPhone(call)}`}
          </Text>
        </Text>
        <Text style={theme.TELESALE_CALL_LIST_ITEM_CALL_DATE_TEXT_STYLE}>{callTime(call, texts)}</Text>
      </Touchable>
      <RecordingControls
        look="TELESALE_CALL_LIST_ITEM_AUDIO"
        call={call}
        recordings={recordings}
        onPlayButtonPressed={() => recordings.play(call)}
      />
    </View>
  );
}
