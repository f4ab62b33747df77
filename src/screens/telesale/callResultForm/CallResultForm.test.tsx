/*
 * Tests the result form the way an agent uses it: controls are found by role, label or text, and
 * the outcome is read from the CallResult, the recorded alerts and the requests that the sandbox
 * has received. TestForm stands for the surrounding screen and owns the job, while the answers
 * live in a CallResult that the test holds, too. The tests for submitting first log in and create
 * a call in the sandbox, because what the server has stored decides whether a result is created or
 * replaced.
 */
import { Picker } from "@react-native-picker/picker";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { useState } from "react";
import type { Enquiry, Job } from "../../../api/records/job";
import type { AuthenticatedData } from "../../../api/records/user";
import { Config } from "../../../Config";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallResult, type CallResultInputs } from "./CallResult";
import { CallResultForm } from "./CallResultForm";
import { type FormVariant, jobCallVariant, pastCallVariant, type SubmittedCall } from "./FormVariant";
import { withStepToggled } from "./scriptSteps";

const sandbox = prepareSandbox();

const canTalk = "dongytraodoi";
/**
 * No alert appears in these tests; they read the title, the message and the buttons from the
 * recorded calls. The spy is shared, so its calls are cleared before each test.
 */
const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
beforeEach(() => alerts.mockClear());

/**
 * Enquiry 2 is inactive and 4 has an unknown type, so neither is shown. Enquiry 1 is the only
 * required one, and 5 is a combobox without options.
 */
const enquiries = [
  { id: 1, code: "email", title: "Email", type: "text", active: 1, required: 1 },
  { id: 2, code: "old", title: "Old question", type: "text", active: 0 },
  { id: 3, code: "size", title: "Size", type: "combobox", active: 1, predata: [{ value: 1, text: "Small" }] },
  { id: 4, code: "stars", title: "Stars", type: "rating", active: 1 },
  { id: 5, code: "tea", title: "Tea", type: "combobox", active: 1 },
  {
    id: 6,
    code: "order",
    title: "Order",
    type: "order",
    active: 1,
    predata: {
      products: [
        { code: "A", name: "Green tea", price: 100, discount: "10%" },
        { code: "B", name: "Cup", price: 50 },
      ],
    },
  },
  {
    id: 7,
    code: "colours",
    title: "Colours",
    type: "checkbox",
    active: 1,
    predata: [
      { value: "r", text: "Red" },
      { value: "g", text: "Green" },
    ],
  },
  { id: 8, code: "address", title: "Address", type: "addressbox", active: 1 },
  { id: 9, code: "visit", title: "Visit", type: "appointment", active: 1 },
] as Enquiry[];

/**
 * Greeting starts unfolded because of showDetails, and Goodbye starts folded.
 */
const job: Job = {
  id: 101,
  title: "Tea",
  company_id: 1,
  type: 1,
  levels: [
    { id: 1, title: "Cold" },
    { id: 2, title: "Hot" },
  ],
  scripts: [
    {
      id: 1,
      steps: [
        { title: "Greeting", intro: "<p>Hello {fullname}</p>", enquiries, showDetails: true },
        { title: "Goodbye", intro: "<p>Bye</p>" },
      ],
    },
  ],
};

interface Options {
  initialJob?: Job;
  inputs?: Partial<CallResultInputs>;
  variant?: FormVariant;
  call?: SubmittedCall | null;
  session?: AuthenticatedData;
  onNextButtonPressed?: () => void;
}

/**
 * The form only reports a press on a script step; the step unfolds because the changed job comes
 * back as a prop. The angle brackets in the name check that contact data enters the HTML of an
 * introduction as text, as <Tea> would otherwise be read as a tag.
 */
function TestForm({
  result,
  initialJob = job,
  variant = jobCallVariant,
  call = null,
  ...options
}: Options & { result: CallResult }) {
  const [current, setCurrent] = useState(initialJob);
  return (
    <CallResultForm
      variant={variant}
      job={current}
      result={result}
      contactData={{ fullname: "Mr. <Tea>" }}
      call={call}
      onScriptStepPressed={(position) => setCurrent(withStepToggled(current, position))}
      onNextButtonPressed={options.onNextButtonPressed}
    />
  );
}

/**
 * The CallResult is created outside the component, so the test reads the same instance that the
 * form changes.
 */
function open(options: Options = {}) {
  const result = new CallResult(options.inputs);
  return { result, ...renderScreen(<TestForm {...options} result={result} />, options.session) };
}

/** Simulates an incoming call. Returns a function that ends it. */
function startIncomingCall() {
  // act runs its callback at once, so the real function has replaced this one before the return.
  let endCall = () => {};
  act(() => {
    // The next sequence number makes the call newer than the dialogs that are already open.
    endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
  });
  return () => act(endCall);
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * The form offers the status in two places, so a name can match two radio buttons. This takes the
 * upper one.
 */
const choose = (name: string) => fireEvent.press(screen.getAllByRole("radio", { name })[0] as never);

test("the script shows the active enquiries, and keeps the answers while it is hidden", async () => {
  open();
  await screen.findByText("Hello Mr. <Tea>");
  // Hidden enquiries still count in the numbering: Size is 3, although the question before it is
  // not shown.
  expect(screen.getByText("3. Size ")).toBeTruthy();
  expect(screen.getByText("5. Tea ")).toBeTruthy();
  expect(screen.queryByText(/Old question|Stars/)).toBeNull();

  fireEvent.changeText(screen.getByLabelText("1. Email (*)"), "tea@example.com");
  // This status hides the script and the email field with it. The text has to survive in the
  // CallResult, as the field itself is gone.
  choose("Busy");
  expect(screen.queryByText("SCRIPT")).toBeNull();
  expect(screen.getAllByRole("radio", { name: "Busy", checked: true })).toHaveLength(2);
  expect(screen.getByText("Call again? *")).toBeTruthy();

  // The lower choice has to work like the upper one. It brings the script back, and the email with
  // it.
  const [, lowerChoice] = screen.getAllByRole("radio", { name: "Can talk" });
  fireEvent.press(lowerChoice as NonNullable<typeof lowerChoice>);
  expect(screen.getByLabelText("1. Email (*)").props.value).toBe("tea@example.com");

  // The first press folds the open step, and the second unfolds the other one.
  press("Greeting");
  expect(screen.queryByLabelText("1. Email (*)")).toBeNull();
  press("Goodbye");
  await screen.findByText("Bye");
});

test("the form of a past call has no introductions, and without a script there are no enquiries", () => {
  const { unmount } = open({ variant: pastCallVariant, inputs: { level: null } });
  expect(screen.getByText("1. Email (*)")).toBeTruthy();
  // A level of null marks the option "Unknown".
  expect(screen.getByRole("radio", { name: "Unknown" })).toBeChecked();
  expect(screen.queryByText(/Hello/)).toBeNull();
  unmount();

  open({ initialJob: { ...job, scripts: null } });
  expect(screen.queryByText("SCRIPT")).toBeNull();
  expect(screen.getByText("Content, result of call *")).toBeTruthy();
});

test("the chosen status and reason are stored with the values that the server expects", () => {
  const { result } = open();
  // All rows run on the same form, so they also show that a status drops the reason of the one
  // before: after reason 10 of "No need", "Reject" has to leave an empty one.
  for (const [title, callStatus, reason, conversationReason] of [
    ["Busy", "bangoilaisau", null, ""],
    ["Can talk", "dongytraodoi", null, ""],
    ["No signal", "khongnoigi", "Voice message", 3],
    ["No need", "khongconhucau", "Becasue of the high price of product/service", 10],
    ["Reject", "saidoituong", null, ""],
  ] as const) {
    choose(title);
    if (reason) choose(reason);
    expect(result.getSnapshot()).toMatchObject({ callStatus, conversationReason });
    expect(screen.getAllByRole("radio", { name: reason ?? title })[0]).toBeChecked();
  }
});

test("products can be added to an order, changed and removed", () => {
  const { result } = open();
  const answer = () => result.getSnapshot().enquiries[6];
  // Going back from a product must not add anything. The second time, the quantity starts at 1,
  // and two additions and one removal make 2.
  press("Add new");
  fireEvent.press(screen.getByText("Green tea"));
  press("Back");
  fireEvent.press(screen.getByText("Green tea"));
  press("Add");
  press("Add");
  press("Remove");
  fireEvent.press(screen.getByText("Done - "));
  expect(answer()).toMatchObject([{ code: "A", name: "Green tea", quantity: 2 }]);
  // With 10% off, 100 becomes 90, and two of them cost 180. The sum appears in the line and in the
  // total.
  expect(screen.getAllByText("180").length).toBe(2);

  // Cancelling drops the lower quantity, so the stored order still has 2.
  press("Edit Green tea");
  press("Remove");
  press("Remove");
  press("Cancel");
  expect(answer()).toMatchObject([{ quantity: 2 }]);

  press("Edit Green tea");
  press("Add");
  // Two sums stand next to each other without a space: 3 * 90 = 270 with the discount and 3 * 100
  // = 300 without it.
  expect(screen.getByRole("button", { name: /^Done/ })).toHaveTextContent("Done - 270300");
  fireEvent.press(screen.getByText("Done - "));
  press("Add new");
  fireEvent.press(screen.getByText("Cup"));
  // The quantity stays at least one.
  press("Remove");
  fireEvent.press(screen.getByText("Done - "));
  // Each line joins the quantity, the name, the unit prices and the sums. The total is 270 + 50 =
  // 320, or 300 + 50 = 350 without the discount.
  expect(screen.getByLabelText("6. Order ")).toHaveTextContent(
    "x3Green tea(-10%)90100270300EditDeletex1Cup5050EditDeleteTotal320350Don't buy any productAdd new",
  );
  press("Delete Cup");

  // Deleting the last product leaves an empty list, and the checkbox stays clear. Only ticking it
  // stores null.
  press("Delete Green tea");
  expect(answer()).toEqual([]);
  expect(screen.getByRole("checkbox", { name: "Don't buy any product", checked: false })).toBeTruthy();
  fireEvent.press(screen.getByRole("checkbox", { name: "Don't buy any product" }));
  expect(answer()).toBeNull();
});

test.each([
  [jobCallVariant, "Yes, in 1 hour"],
  [pastCallVariant, "Yes, in 3 hours"],
])(
  "the list of times to call again starts at the default of its screen, and then at the chosen time",
  async (variant, title) => {
    open({ variant });
    fireEvent.press(screen.getByRole("radio", { name: "Yes" }));
    // Accepts the list as it opens, so the title shows the default of the variant.
    press("Done");
    fireEvent.press(await screen.findByRole("radio", { name: title, checked: true }));
    fireEvent(screen.UNSAFE_getByType(Picker), "valueChange", 1800);
    press("Done");
    // The list now opens at 30 minutes, so accepting it without a change and cancelling it must
    // both keep that answer.
    for (const button of ["Done", "Cancel"]) {
      fireEvent.press(await screen.findByRole("radio", { name: "Yes, in 30 minutes" }));
      press(button);
      // The list closes asynchronously. Without this wait, the next round could still find the old
      // one.
      await waitFor(() => expect(screen.UNSAFE_queryByType(Picker)).toBeNull());
      expect(screen.getByRole("radio", { name: "Yes, in 30 minutes", checked: true })).toBeTruthy();
    }
    // After "No", the other option loses its time and is plain "Yes" again.
    fireEvent.press(screen.getByRole("radio", { name: "No" }));
    expect(screen.getByRole("radio", { name: "Yes", checked: false })).toBeTruthy();
  },
);

test("a custom time to call again is chosen as a date and a time, and must be in the future", async () => {
  const { result, instances } = open();
  fireEvent.press(screen.getByRole("radio", { name: "Yes" }));
  // The value -1 selects the custom entry, which opens the dialogs.
  fireEvent(screen.UNSAFE_getByType(Picker), "valueChange", -1);
  press("Done");
  // Accepts first the date dialog and then the time dialog as they open, which gives a moment that
  // no longer lies in the future.
  fireEvent.press(await screen.findByRole("button", { name: "Done" }));
  fireEvent.press(await screen.findByRole("button", { name: "Done" }));
  await waitFor(() => expect(alerts).toHaveBeenCalled());
  expect(alerts.mock.lastCall?.[1]).toBe("You must choose the time after present");
  expect(instances.AppFullscreenModal.getContent()).toBeNull();
  expect(result.getSnapshot().callAgain).toBeNull();
});

test("a custom time to call again can be chosen again, starting from the previous one", async () => {
  // The two values lie on different days. Only the day of the first and the 09:05 of the second
  // may end up in the result.
  const callAgainSelectedDate = new Date(2099, 0, 30);
  const callAgainSelectedTime = new Date(2027, 2, 5, 9, 5);
  // The list starts at the custom entry only if callAgain is set along with both picker values, so
  // a press on "Done" is enough to reach the dialogs.
  const { result } = open({ inputs: { callAgain: 60, callAgainSelectedDate, callAgainSelectedTime } });
  fireEvent.press(screen.getByRole("radio", { name: /^Yes/ }));
  press("Done");
  fireEvent.press(await screen.findByRole("button", { name: "Done" }));
  fireEvent.press(await screen.findByRole("button", { name: "Done" }));
  await waitFor(() => expect(result.getSnapshot().callAgainAt).toBe(new Date(2099, 0, 30, 9, 5).getTime()));
});

test("a date that is chosen during an incoming call does not open the time dialog", async () => {
  const { instances } = open();
  fireEvent.press(screen.getByRole("radio", { name: "Yes" }));
  fireEvent(screen.UNSAFE_getByType(Picker), "valueChange", -1);
  press("Done");
  const done = await screen.findByRole("button", { name: "Done" });
  const endCall = startIncomingCall();
  // Calls the handler directly, as the date dialog can still be used on top of a call on Android.
  await act(async () => done.props.onClick());
  expect(instances.AppFullscreenModal.getContent()).toBeNull();
  // The list of open calls is shared, so the call must not stay in it for the next test.
  endCall();
});

test("the district must be chosen before the ward, and the error keeps the rest of the address", () => {
  // This address has no country. The press adds the default one before the missing district stops
  // it, so the country is in the expected answer.
  const { result } = open({ inputs: { enquiries: { 8: { province: "Huế", address: "3 Lê Lợi" } } } });
  press("Ward");
  expect(alerts).toHaveBeenCalledWith("Error", "District must be picked first", expect.anything());
  expect(result.getSnapshot().enquiries[8]).toEqual({
    country: "Việt Nam",
    province: "Huế",
    address: "3 Lê Lợi",
  });
});

describe("submitting", () => {
  let session: AuthenticatedData;
  let call: SubmittedCall;
  // Enough to pass the checks before sending: the notes, a status and the one required answer.
  const completeInputs = { notes: "Wants tea", callStatus: canTalk, enquiries: { 1: "tea@example.com" } };

  // Sends a request as the logged-in agent but without the form, to prepare what the server holds.
  const send = async (method: string, path: string, body?: object) => {
    const response = await fetch(`${Config.API.ROOT_URL}${path}`, {
      method,
      headers: { "Content-Type": "application/json", Authorization: `Bearer ${session.token}` },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  // The methods of the requests for the results of this call: POST creates a result and PUT
  // replaces it. Requests that failed are in the list, too.
  const results = async () => {
    const requests = await sandbox.received(`/calls/${call.id}/results`);
    return requests.map(({ method }: { method: string }) => method);
  };
  const lastAlert = () => alerts.mock.lastCall ?? [];
  // Earlier alerts are cleared first, so the wait ends with the alert of this submit and not with
  // an old one.
  const submit = async () => {
    alerts.mockClear();
    press("Submit");
    await waitFor(() => expect(alerts).toHaveBeenCalled());
  };

  // Each test gets its own call, so the requests of one test don't show up in the list of another.
  beforeEach(async () => {
    session = await sandbox.login("linh");
    const { contacts } = await send("GET", "/jobs/101/contacts?limit=1");
    const created = await send("POST", "/calls", {
      job_id: 101,
      data_id: contacts.data[0].id,
      to: "x",
      tags: "",
    });
    call = { id: created.call.id, status: "success", duration: 61 };
  });

  test("does nothing before the end of a call, and shows which input is missing", async () => {
    // There is no ended call here, so even complete inputs lead to neither a request nor an alert.
    const { unmount } = open({ session, inputs: completeInputs });
    press("Submit");
    expect(alerts).not.toHaveBeenCalled();
    unmount();

    // Now the call has ended but the form is empty. The check stops at the required email, before
    // anything is sent.
    open({ session, call });
    press("Submit");
    expect(lastAlert()[1]).toBe("The enquiry Email can't be left blank");
    expect(await results()).toEqual([]);
  });

  test("sends everything that the agent has entered", async () => {
    const address = { country: "Việt Nam", province: "Huế", district: "Phong Điền", ward: "Phong An" };
    const visit = { date: "2027-01-30", time: "09:00" };
    // The parts that come from pickers are set in advance; the street and the notes are typed
    // below and have to be merged with them.
    open({ session, call, inputs: { enquiries: { 8: address, 9: visit } } });
    const enter = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
    enter("1. Email (*)", "tea@example.com");
    choose("Small");
    press("Add new");
    fireEvent.press(screen.getByText("Cup"));
    press("Add");
    fireEvent.press(screen.getByText("Done - "));
    fireEvent.press(screen.getByRole("checkbox", { name: "Green" }));
    expect(screen.getByRole("checkbox", { name: "Green" })).toBeChecked();
    expect(screen.getByRole("checkbox", { name: "Red" })).not.toBeChecked();
    enter("Hamlet/street/house number", "3 Lê Lợi");
    enter("Notes", "Ask for the manager");
    enter("Content, result of call *", "Wants cups");
    // Only one level can be chosen, so "Hot" replaces "Cold" and level_id is 2.
    choose("Cold");
    choose("Hot");
    choose("Can talk");
    choose("Yes");
    // Accepts the default of one hour, which is sent as 3600 seconds.
    press("Done");
    await screen.findByRole("radio", { name: "Yes, in 1 hour" });
    for (const name of ["Small", "Hot", "Can talk"]) {
      expect(screen.getAllByRole("radio", { name })[0]).toBeChecked();
    }
    await submit();

    // The data of the call and the answers go to the server in separate requests. This one carries
    // the notes, the level, the status and the time to call again.
    expect((await sandbox.received(`/calls/${call.id}`)).at(-1).body).toEqual({
      status: "success",
      duration: 61,
      notes: "Wants cups",
      level_id: 2,
      conversation_status: "dongytraodoi",
      try_again: 3600,
    });
    // The results are a JSON string inside the JSON body. Within it, lists and objects are strings
    // once more, while a plain value such as 1 stays as it is.
    const [{ body }] = await sandbox.received(`/calls/${call.id}/results`);
    const items: { enquiry_id: string; data: string | number }[] = JSON.parse(body.results);
    // Keyed by enquiry, so the order of the items doesn't matter. Enquiries without an answer must
    // be absent.
    expect(Object.fromEntries(items.map(({ enquiry_id, data }) => [enquiry_id, data]))).toEqual({
      1: "tea@example.com",
      3: 1,
      6: JSON.stringify([{ code: "B", name: "Cup", price: 50, quantity: 2 }]),
      7: JSON.stringify(["g"]),
      8: JSON.stringify({ ...address, address: "3 Lê Lợi" }),
      9: JSON.stringify({ ...visit, notes: "Ask for the manager" }),
    });
  });

  test("a double press stores one result and offers the next contact, and a later submit replaces the result", async () => {
    const onNextButtonPressed = jest.fn();
    const { instances } = open({ session, call, inputs: completeInputs, onNextButtonPressed });
    const onSubmited = jest.fn();
    instances.EventEmitter.addListener("EVENT_NAME_TELESALE_JOB_CALL_SUBMITED", onSubmited);

    const button = screen.getByRole("button", { name: "Submit" });
    // Both presses happen within one act, before a new render could disable the button, so the
    // second must be ignored in another way.
    act(() => {
      button.props.onClick();
      button.props.onClick();
    });
    expect(screen.getByText("Loading...")).toBeTruthy();
    await waitFor(() => expect(alerts).toHaveBeenCalled());
    expect(screen.queryByText("Loading...")).toBeNull();
    expect(await results()).toEqual(["POST"]);
    expect(onSubmited).toHaveBeenCalledTimes(1);

    const [title, message, buttons] = lastAlert();
    expect([title, message]).toEqual(["Information", expect.stringContaining("now your balance is")]);
    expect(buttons?.map(({ text }) => text)).toEqual(["Next Contact", "OK"]);
    expect(buttons?.[0]?.isPreferred).toBe(true);
    buttons?.[0]?.onPress?.();
    expect(onNextButtonPressed).toHaveBeenCalledTimes(1);

    // The server has accepted a result by now, so the next submit has to be a PUT.
    fireEvent.changeText(screen.getByLabelText("Content, result of call *"), "Wants green tea");
    await submit();
    expect(await results()).toEqual(["POST", "PUT"]);
    expect(lastAlert()[1]).toBe("Update call successfully.");

    // If the server has found errors in the result, the agent should correct them first.
    const reply = { success: true, found_errors: [{ code: 7, description: "Unknown email" }] };
    // This reply reports success along with errors, so the alert lists them and no button is
    // preferred.
    await sandbox.control("faults", { path: `/calls/${call.id}/results`, reply });
    await submit();
    expect(lastAlert()[1]).toContain("7 - Unknown email.");
    expect(lastAlert()[2]?.some(({ isPreferred }) => isPreferred)).toBe(false);
  });

  test("the alert does not offer the next contact if an incoming call has interrupted the request", async () => {
    open({ session, call, inputs: completeInputs, onNextButtonPressed: () => {} });
    // The helper for submitting would wait for the alert, but here the call has to come in between
    // the press and the response.
    press("Submit");
    const endCall = startIncomingCall();
    await waitFor(() => expect(alerts).toHaveBeenCalled());
    expect(lastAlert()[1]).toContain("now your balance is");
    expect(lastAlert()[2]?.map(({ text }) => text)).toEqual(["OK"]);
    endCall();
  });

  test("a partner's agent does not see the earnings", async () => {
    // The partner's id alone has to hide the earnings, since the reply below still contains them.
    const user = { ...session.user, partner_id: 5 };
    const reply = { success: true, info: { balance: 1000, balance2: 500, exp: 35 } };
    await sandbox.control("faults", { path: "/calls/*/results", reply });
    open({ session: { ...session, user }, call, inputs: completeInputs });
    await submit();
    expect(lastAlert()[1]).toBe("Update call successfully.");
  });

  test("the answers are not sent if the server has rejected the notes", async () => {
    open({ session, call, inputs: completeInputs });
    // Because of the delay, answers that didn't wait for this reply would already have been sent
    // when the rejection arrives.
    await sandbox.control("faults", { path: `/calls/${call.id}`, delay: 50, reply: { success: false } });
    await submit();
    expect(lastAlert()[1]).toBe("Update call fail");
    expect(await results()).toEqual([]);
  });

  test("a rejected result stays in the form, is logged and can be submitted again", async () => {
    const { result } = open({ session, call, inputs: completeInputs });
    // The fault applies to one request only, so the second submit reaches the normal server.
    await sandbox.control("faults", {
      path: `/calls/${call.id}/results`,
      reply: { success: false, code: 9 },
      count: 1,
    });
    await submit();
    expect(lastAlert()[1]).toBe("Update call fail");
    expect(result.getSnapshot()).toMatchObject({ ...completeInputs, callSubmited: false });
    expect(screen.getByLabelText("1. Email (*)").props.value).toBe("tea@example.com");
    // The log entry is a separate request that may arrive after the alert, so the test waits for
    // it.
    await waitFor(async () =>
      expect(await sandbox.received("/log")).toMatchObject([
        { body: { type: `${Config.API.ROOT_URL}/calls/${call.id}/results`, extra: { code: 9 } } },
      ]),
    );

    await submit();
    // A clear rejection means that nothing was stored, so the second attempt is a POST again.
    expect(await results()).toEqual(["POST", "POST"]);
    expect(result.getSnapshot().callSubmited).toBe(true);
  });

  test.each([
    ["replaces the result if the server has stored it", true, ["POST", "POST", "PUT"]],
    ["creates the result if the server has not stored it", false, ["POST", "POST"]],
  ])("after a request without a response, the next submit %s", async (_, wasStored, methods) => {
    open({ session, call, inputs: completeInputs });
    // The connection breaks without a reply, so the form can't tell whether the result was stored.
    await sandbox.control("faults", { path: `/calls/${call.id}/results`, disconnect: true, count: 1 });
    await submit();
    expect(lastAlert()[1]).toBe("Update call fail");
    if (wasStored) {
      // Plays the part of the stored result. This request is the second POST in the first row,
      // where the form itself then sends the PUT; in the other row, both POSTs come from the form.
      await send("POST", `/calls/${call.id}/results`, { results: '[{"enquiry_id":"1","data":"tea"}]' });
    }
    await submit();
    expect(lastAlert()[0]).toBe("Information");
    expect(await results()).toEqual(methods);
  });

  test("after a request without a response, nothing is sent until the call log shows whether the result was stored", async () => {
    open({ session, call, inputs: completeInputs });
    await sandbox.control("faults", { path: `/calls/${call.id}/results`, disconnect: true, count: 1 });
    await submit();
    // The form looks into the call log to find out what was stored. While that fails, too, it
    // sends no answers, so the list still holds a single POST.
    await sandbox.control("faults", { path: "/jobs/*/calls", reply: { success: false }, count: 1 });
    await submit();
    expect(lastAlert()[1]).toBe("Update call fail");
    expect(await results()).toEqual(["POST"]);
    // The log can be read again, so this submit goes through.
    await submit();
    expect(lastAlert()[0]).toBe("Information");
  });
});
