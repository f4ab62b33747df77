/*
 * Loads two searchable lists from the sandbox server and reads from the requests it received when
 * a page is fetched and with which text. The steps are the same for both lists; the table supplies
 * what differs, the path and the name of the search parameter.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { FlatList } from "react-native";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { CallCenterCallsList } from "./log/CallCenterCallsList";
import { UserSelectionModal } from "./ticket/UserSelectionModal";

const sandbox = prepareSandbox();
const ignore = () => {};

test.each([
  ["calls", <CallCenterCallsList key="" filter="allCalls" />, "/cc/calls", "keywords"],
  ["colleagues", <UserSelectionModal key="" onSelected={ignore} onCancelled={ignore} />, "/users", "keyword"],
])(
  "the list of %s has further pages, and is searched for the typed text when it is pulled down, and not before",
  async (_, list, path, queryField) => {
    renderScreen(list, await sandbox.login("linh"));
    // Writes a request as search text, space, page: " 1" is page 1 without a search, "012 1" is
    // page 1 of the search for 012.
    const getRequestedPages = async () =>
      (await sandbox.received(path)).map(
        ({ query }: { query: Record<string, string> }) => `${query[queryField]} ${query.page}`,
      );
    const pullToRefresh = () => act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
    await waitFor(() => screen.UNSAFE_getByType(RefreshControl));
    act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
    await waitFor(async () => expect(await getRequestedPages()).toEqual([" 1", " 2"]));
    fireEvent.changeText(screen.getByLabelText("Search..."), "012");
    // Still the two requests from before the typing.
    expect(await getRequestedPages()).toHaveLength(2);
    pullToRefresh();
    await waitFor(() => screen.UNSAFE_getByType(RefreshControl));
    // The typed text has already been searched for, so this pull must repeat the request instead
    // of being skipped as unchanged.
    pullToRefresh();
    await waitFor(async () => expect(await getRequestedPages()).toEqual([" 1", " 2", "012 1", "012 1"]));
  },
);
