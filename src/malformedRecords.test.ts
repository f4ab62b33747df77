/*
 * Feeds malformed data to the app's API functions, the chat's readers, the feed's core and the
 * storage, and checks what they make of it. Each row of the table has a title, a function that
 * produces the result, and the expected result. The helpers fromApi, fromFeed and groupEvent
 * return such functions instead of running at once, so a row's mocked response is set when its own
 * test runs. One shared test at the end then awaits the function and compares.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { serviceTypes } from "corvex/sdk/core/constants/serviceTypes";
import { events } from "corvex/sdk/core/events";
import { getDetailsGroup } from "corvex/sdk/core/operations/groups";
import { getModifiedConversations, getModifiedMessages } from "corvex/sdk/core/operations/lists";
import { type Body, readBody } from "corvex/sdk/core/protocol";
import { login } from "./api/authentication";
import { createTicket } from "./api/callCenter";
import { getCalls } from "./api/calls";
import { getFollowingData, getTryAgainContacts } from "./api/contacts";
import { getCompany, getCurrentJobs, getJob, subscribeJob } from "./api/jobs";
import { sendKyc } from "./api/kyc";
import { getCallConversion, getLeaderboard } from "./api/statistics";
import { findTeam, getMyTeam, getTeamConfig } from "./api/teams";
import { getTransactions, getWithdrawRequest, getWithdrawRequests } from "./api/wallet";
import { TesselCore } from "./libs/tessel/sdk/core/TesselCore";
import { rankedItems } from "./screens/telesale/leaderboard/ranking";
import { KeyValueStorage } from "./services/KeyValueStorage";

/** Mocks the response to all following requests. */
const mockResponse = (response: unknown) => {
  // Makes a new Response for each request, because the body of a Response can be read just once.
  // The mock stays in place after a test, so each helper that sends a request sets its own first.
  globalThis.fetch = jest.fn(async () => new Response(JSON.stringify(response)));
};

/**
 * Has to return a function: if the mock were set while the table is built, the last row would
 * overwrite the responses of the others.
 */
const fromApi =
  <Reply>(response: object, sendRequest: (query: never) => Promise<Reply>) =>
  () => {
    // Marks the response as successful, so that a row lists nothing but the data it is about. A
    // `success` in the row would win, because the spread comes later.
    mockResponse({ success: true, ...response });
    // An empty object stands for the query, contact or ticket, since the mocked response does not
    // depend on what is sent. The type `never` fits every parameter type, which lets one helper
    // serve functions with different parameters.
    return sendRequest({} as never);
  };

/**
 * Differs from the 5 and 7 in the group event below.
 */
const getOwnUserId = () => 1;
/**
 * Turns the content into JSON text and reads it back with the protocol's own reader, so the rows
 * start from parsed text as real messages do.
 */
const body = (content: object) => readBody(JSON.stringify(content)) as Body;
/** Reads an event that the chat service sends to the members of a group. */
const groupEvent = (service: number, event: object) => async () =>
  events[service]?.read(body(event), getOwnUserId);

/**
 * Runs a request of the feed on a new core that already has a token. The two mocked responses have
 * to be set in this order, one for the token and one for the request under test.
 */
const fromFeed =
  <Data>(response: unknown, sendRequest: (core: TesselCore) => Promise<{ data: Data }>) =>
  async () => {
    // Meant for setToken, which therefore gets a well-formed user even in rows whose own response
    // is malformed or null.
    mockResponse({ success: true, data: { UserID: 1 } });
    const core = new TesselCore({ rootUrl: "http://feed" });
    // Has to be awaited before the next mock is set, or the token's request could get the response
    // of the row.
    await core.setToken({ token: "token" });
    mockResponse(response);
    // A rejection is turned into its code, so a row can expect a failure as a plain string, such
    // as "ERR_HTTP_REQUEST" for a response of null.
    return sendRequest(core).then(
      ({ data }) => data,
      ({ code }) => code,
    );
  };

/**
 * Wraps its arguments as the first and last page of a list: page(null, { type: "1" }) has the data
 * [null, { type: "1" }].
 */
const page = (...data: unknown[]) => ({ data, current_page: 1, last_page: 1 });
/**
 * The least that the rows about posts start from. Their spread is shallow, so a row that sets
 * `Content` replaces the whole object, including its text.
 */
const post = { FeedKey: "a", UserID: 1, Content: { Content: "Chào" } };

// The rows pin down which fields are corrected. Text becomes a number in fields such as `balance`,
// but a transaction's `amount` of "5" stays text, and a job's `status` of "" or `type` of null
// stays as it is. Null entries are dropped from lists of records, but kept inside free data such
// as `settings`. Dropping must not shift a ranking: of the agents 5, null and 7, the last keeps
// index 3 although two items remain.
test.each<[what: string, read: () => Promise<unknown>, expected: unknown]>([
  [
    "an agent's numbers as text",
    fromApi(
      { user: { balance: "9750000", balance2: "2730500.5", exp: "900", kyc: { verified: "0" } } },
      login,
    ),
    { user: { balance: 9750000, balance2: 2730500.5, exp: 900, kyc: { verified: 0 } } },
  ],
  [
    "the review of an application as text",
    fromApi({ kyc: { verified: "1", experiences: "1" } }, (kyc) => sendKyc("", kyc)),
    { kyc: { verified: 1, experiences: "1" } },
  ],
  [
    "a job's numbers as text",
    fromApi({ job: { type: "2", status: "0", subscribe: { status: "1" } } }, () => getJob("", 7)),
    { job: { type: 2, status: 0, subscribe: { status: 1 } } },
  ],
  [
    "what a job pays as text",
    fromApi({ jobs: page({ price: "900", commission: "0.2", promotion: "0" }) }, (query) =>
      getCurrentJobs("", query),
    ),
    { jobs: { data: [{ price: 900, commission: 0.2, promotion: 0 }] } },
  ],
  [
    "the numbers of converted calls as text",
    fromApi({ conversion: { total_converted: "16", total_calls: "27" } }, (query) =>
      getCallConversion("", query),
    ),
    { conversion: { total_converted: 16, total_calls: 27 } },
  ],
  [
    "a new subscription's state as text",
    fromApi({ subscribe: { status: "0" } }, () => subscribeJob("", 7)),
    { subscribe: { status: 0 } },
  ],
  [
    "the numbers of a company's jobs as text, and invalid ones",
    fromApi({ company: { jobs: [{ type: "1", status: "" }, { type: null }] } }, () => getCompany("", 7)),
    { company: { jobs: [{ type: 1, status: "" }, { type: null }] } },
  ],
  [
    "the kind of a transaction and the experience from its call as text",
    fromApi({ transactions: page({ type: "2", amount: "5", call: { exp: "3" } }) }, (query) =>
      getTransactions("", query),
    ),
    { transactions: { data: [{ type: 2, amount: "5", call: { exp: 3 } }] } },
  ],
  [
    "null among jobs, but not in their settings",
    fromApi({ jobs: page(null, { type: "1", settings: { datagrid: [null] } }) }, (query) =>
      getCurrentJobs("", query),
    ),
    { jobs: { data: [{ type: 1, settings: { datagrid: [null] } }] } },
  ],
  [
    "null among contacts, and a phone number as a number, but not in their other data",
    fromApi(
      { contacts: page(null, { phone: 901, data: { a: [null] }, call_results: { b: [{ c: [null] }] } }) },
      (query) => getFollowingData("", 7, query),
    ),
    { contacts: { data: [{ phone: "901", data: { a: [null] }, call_results: { b: [{ c: [null] }] } }] } },
  ],
  [
    "null among contacts to call again, and a phone number as a number",
    fromApi({ data: page(null, { phone: 901, data: "{}" }) }, (query) => getTryAgainContacts("", query)),
    { data: { data: [{ phone: "901", data: "{}" }] } },
  ],
  [
    "when to call a contact again as text",
    fromApi({ data: page({ last_called: "1798850000", try_again: "600" }) }, (query) =>
      getTryAgainContacts("", query),
    ),
    { data: { data: [{ last_called: 1798850000, try_again: 600 }] } },
  ],
  [
    "null among past calls and their answers",
    fromApi(
      { calls: page(null, { phone: 901, reported: [null], results: [null, { data: [null] }] }) },
      (query) => getCalls("", "all", query),
    ),
    { calls: { data: [{ phone: "901", reported: [null], results: [{ data: [null] }] }] } },
  ],
  [
    "the conversion and the time of a past call as text",
    fromApi({ calls: page({ call_converted: "0", call_at: "1798850000" }) }, (query) =>
      getCalls("", "all", query),
    ),
    { calls: { data: [{ call_converted: 0, call_at: 1798850000 }] } },
  ],
  [
    "null among a ticket's attributes",
    fromApi({ data: { attributes: [null, { data: [null, 1] }] } }, (ticket) => createTicket("", ticket)),
    { data: { attributes: [{ data: [null, 1] }] } },
  ],
  [
    "a deleted agent in the ranking",
    fromApi({ data: page({ uid: 5 }, null, { uid: 7 }) }, async (query) =>
      rankedItems((await getLeaderboard("", query)).data.data, 7),
    ),
    [{ index: 1 }, { index: 3, isMe: true }],
  ],
  [
    "a team without leader and members",
    fromApi({ team: { uid: 5 } }, () => getMyTeam("")),
    { team: { leader: { uid: 5, fullname: "" }, members: [] } },
  ],
  [
    "a team's limit and bonus of experience as text",
    fromApi({ team: { bonnus_exp: "0.2", max_exp_canjoin: "5000" } }, () => findTeam("", "CHIMCAT")),
    { team: { bonnus_exp: 0.2, max_exp_canjoin: 5000 } },
  ],
  [
    "the limit and bonus of experience of new teams as text",
    fromApi({ configuration: { bonnus_exp: "0.2", max_exp_canjoin: "5000" } }, () => getTeamConfig("")),
    { configuration: { bonnus_exp: 0.2, max_exp_canjoin: 5000 } },
  ],
  [
    "an account number as a number, and the time of a withdrawal as text",
    fromApi(
      { withdrawRequests: page({ bank_account_number: 129, status: "1", requested_at: "1798850000" }) },
      (query) => getWithdrawRequests("", query),
    ),
    { withdrawRequests: { data: [{ bank_account_number: "129", status: "1", requested_at: 1798850000 }] } },
  ],
  [
    "the account number of a single withdrawal as a number",
    fromApi({ withdrawRequests: { bank_account_number: 129 } }, () => getWithdrawRequest("", 7)),
    { withdrawRequests: { bank_account_number: "129" } },
  ],

  [
    "null among the ICE servers of a chat call",
    async () => body({ ice_server: [null, { url: "a" }] }),
    { ice_server: [{}] },
  ],
  [
    "conversations that are null or without a message",
    async () =>
      getModifiedConversations.response?.read(
        body({ list: [null, { type: 1, chatId: 5, modified: 9 }] }),
        1,
        body({}),
      ),
    { list: [{ chatId: 5, lastMessage: { type: 0, created: 9 } }] },
  ],
  [
    "null in a chat's history",
    async () => getModifiedMessages.response?.read(body({ list: [null, { msgId: 4 }] }), 1, body({})),
    { list: [{ msgId: 4 }] },
  ],
  [
    "null among a group's members",
    async () => getDetailsGroup.response?.read(body({ members: [null, { userId: 5 }] }), 1, body({})),
    { memberIds: [5] },
  ],
  [
    "the users invited to a group as a number instead of a list",
    groupEvent(serviceTypes.ON_GROUP_INVITED, { group: 3, from: 5, invited: 7 }),
    { invited: { groupId: 3, inviteIds: [] } },
  ],

  [
    "posts that are null or contain null",
    fromFeed(
      {
        success: true,
        feeds: [
          null,
          { ...post, Comments: { b: null, c: { UserID: 5 } } },
          { ...post, Content: { Image: [null, { url: "a" }] } },
          { ...post, Content: { Image: "a" } },
        ],
      },
      (core) => core.feedGetList({ t: 1 }),
    ),
    {
      feeds: [
        { Comments: { c: { UserID: 5 } } },
        { Content: { Image: [{ url: "a" }] } },
        { Content: { Image: [] } },
      ],
    },
  ],
  [
    "a post's counts as text",
    fromFeed({ success: true, feeds: [{ ...post, CommentCount: "4", LikesCount: "12" }] }, (core) =>
      core.feedGetList({ t: 1 }),
    ),
    { feeds: [{ CommentCount: 4, LikesCount: 12 }] },
  ],
  [
    "a post's new count of likes as text",
    fromFeed({ success: true, LikesCount: "12" }, (core) => core.feedLike({ feedkey: "a" })),
    { LikesCount: 12 },
  ],
  [
    "a post's new count of comments as text",
    fromFeed({ success: true, Comments: {}, CommentCount: "4" }, (core) =>
      core.feedComment({ feedkey: "a", comment: "Chào" }),
    ),
    { CommentCount: 4 },
  ],
  [
    "null as the response of the feed",
    fromFeed(null, (core) => core.feedView({ feedkey: "a" })),
    "ERR_HTTP_REQUEST",
  ],

  [
    "invalid JSON in the storage",
    async () => {
      // Writes through AsyncStorage itself, because the values have to be raw text for one of them
      // to be invalid JSON.
      await AsyncStorage.multiSet([
        ["KEY_LANGUAGE_TYPE", '{"type":"en"}'],
        ["KEY_THEME_TYPE", "{broken"],
      ]);
      // Reads both keys in one call, to show that the broken value becomes null without affecting
      // the valid one beside it.
      return KeyValueStorage.multiGet({ keys: ["KEY_LANGUAGE_TYPE", "KEY_THEME_TYPE"] });
    },
    { KEY_LANGUAGE_TYPE: { type: "en" }, KEY_THEME_TYPE: null },
  ],
])("malformed data is corrected or left out: %s", async (_, read, expected) => {
  // An unexpected rejection fails the test here; just the rows made by fromFeed turn one into a
  // value.
  const actual = await read();
  // A string is an error code and has to be equal. For objects, toMatchObject ignores properties
  // that the row does not list, but arrays need the same length, so a null left in a list of
  // records fails the test. It also fails on undefined, which is what a row gives if its optional
  // call finds no reader.
  if (typeof expected === "string") expect(actual).toBe(expected);
  else expect(actual).toMatchObject(expected as object);
});
