/*
 * Checks call records through the sandbox's HTTP routes: filters, order, recordings, corrected
 * results, and the contacts, tickets and missed calls of the call center. The tests log in as
 * linh, take an existing record or create one, and read it back, often through a different route.
 * Several expectations compare two responses with each other, so they do not depend on particular
 * names or numbers in the sandbox's data.
 */
import { prepareTestClient } from "./testClient";

const { control, login } = prepareTestClient();

test("the call log can be filtered by job, by a name without accents and by phone number", async () => {
  const linh = await login("linh");
  const list = async (job: string, keywords = "") =>
    (await linh.get(`/jobs/${job}/calls?limit=10&status=success&keywords=${encodeURIComponent(keywords)}`))
      .calls;
  const [first] = (await list("103")).data;
  expect(first.job_id).toBe(103);
  // An empty contact name would make the search below meaningless, so this takes the first call
  // that has one.
  const namedCall = (await list("all")).data.find(({ contact }: { contact: string }) => contact);
  // NFD splits accented letters into a base letter and marks, which the pattern then removes. "Đ"
  // has no such decomposition and needs its own replacement: "Đặng" becomes "Đang", then "Dang",
  // then "dang".
  const nameWithoutAccents = namedCall.contact
    .normalize("NFD")
    .replace(/\p{M}/gu, "")
    .replaceAll("Đ", "D")
    .toLowerCase();
  expect((await list("all", nameWithoutAccents)).data).toContainEqual(namedCall);
  expect((await list("all", namedCall.to)).data.map(({ to }: { to: string }) => to)).toContain(namedCall.to);
  expect((await list("all", "không ai tên này")).total).toBe(0);
});

test("the latest call comes first, and its recording is as long as the conversation", async () => {
  const linh = await login("linh");
  const [contact] = (await linh.get("/jobs/101/contacts?limit=1")).contacts.data;
  const { call } = await linh.post("/calls", { job_id: 101, data_id: contact.id, to: contact.phone });
  // The first request contains neither status nor duration. This one supplies the "success" that
  // the next query filters by and the 3 seconds that the recording must last.
  await linh.put(`/calls/${call.id}`, { status: "success", duration: 3 });
  const [latest] = (await linh.get("/jobs/all/calls?limit=1&status=success")).calls.data;
  expect(latest).toMatchObject({ id: call.id, to: contact.phone, contact: contact.fullname, results: [] });

  const recording = Buffer.from(await (await fetch(latest.recording)).arrayBuffer());
  // A WAV file of 3 seconds: a header of 44 bytes, with the sample rate at byte 24, then one byte per sample.
  expect(recording.length).toBe(44 + 3 * recording.readUInt32LE(24));
  const partialResponse = await fetch(latest.recording, { headers: { Range: "bytes=100-199" } });
  expect([partialResponse.status, partialResponse.headers.get("Content-Range")]).toEqual([
    206,
    `bytes 100-199/${recording.length}`,
  ]);
  // Both ends of an HTTP range are included, while `subarray` excludes its end. So bytes 100-199
  // are 100 bytes, up to index 200.
  expect(Buffer.from(await partialResponse.arrayBuffer())).toEqual(recording.subarray(100, 200));
  // Offsets start at 0, so the last byte is at length - 1 and a range that starts at the length
  // contains nothing.
  const outOfRangeResponse = await fetch(latest.recording, {
    headers: { Range: `bytes=${recording.length}-` },
  });
  expect(outOfRangeResponse.status).toBe(416);
});

test("a corrected call result is not paid again, and updates the time of the next call", async () => {
  const linh = await login("linh");
  const [call] = (await linh.get("/jobs/101/calls?limit=1&status=success")).calls.data;
  const update = { notes: "Gọi lại sau", conversation_status: "bangoilaisau", try_again: 7200 };
  await linh.put(`/calls/${call.id}`, update);
  const { info } = await linh.put(`/calls/${call.id}/results`, { results: "[]" });
  // `linh.user` dates from the login, before the correction, so an equal balance shows that
  // nothing was added.
  expect(info.balance2).toBe(linh.user.balance2);

  const [corrected] = (await linh.get("/jobs/101/calls?limit=1&status=success")).calls.data;
  expect(corrected).toMatchObject({ id: call.id, notes: "Gọi lại sau", results: [] });
  // The delay was sent as 7200 seconds, but the call log returns a point in time, in seconds. The
  // tolerance covers the time that the requests take.
  expect(Math.abs(corrected.try_again - Date.now() / 1000 - 7200)).toBeLessThan(5);
  const { data } = await linh.get("/data/try_again?limit=100");
  const scheduledCall = data.data.find(({ phone }: { phone: string }) => phone === call.to);
  // This route returns a delay relative to the last call instead. With `last_called` 5000 and
  // `try_again` 7200, the next call is due at 12200, which must agree with the call log.
  expect(Math.abs(scheduledCall.last_called + scheduledCall.try_again - corrected.try_again)).toBeLessThan(5);
});

describe("the call center", () => {
  const ticket = {
    sip_call_id: "abc",
    phone: "0120000005",
    subject: "Gọi từ khách",
    type: 0,
    priority: 0,
    status: 0,
    assigned: "",
    involves: 1002,
    is_private: 0,
    note: "",
    attributes: [],
  };

  test("finds a known caller by phone number, with all earlier calls, and stores new callers", async () => {
    const linh = await login("linh");
    const [call] = (await linh.get("/jobs/all/calls?limit=1&status=success")).calls.data;
    const { data: knownCustomer } = await linh.get(`/contacts?limit=1&phone=${call.to}`);
    const { calls } = await linh.get(
      `/jobs/all/calls?limit=10&page=1&history=1&type=2&contact_id=${knownCustomer.id}`,
    );
    expect(calls.data.map(({ id }: { id: number }) => id)).toContain(call.id);

    // An unknown number is a successful answer without data, not an error.
    expect(await linh.get("/contacts?limit=1&phone=0120000005")).toMatchObject({ success: true, data: null });
    const { data } = await linh.post("/contacts", { phone: "0120000005", fullname: "0120000005" });
    expect((await linh.get("/contacts?limit=1&phone=0120000005")).data).toEqual(data);
  });

  test("creates a ticket for a call and updates it", async () => {
    const linh = await login("linh");
    // The empty string is no valid type, whereas the 0 in `ticket` is one.
    expect(await linh.post("/tickets", { ...ticket, type: "" })).toMatchObject({ success: false });
    const { data } = await linh.post("/tickets", ticket);
    expect(data).toMatchObject({ subject: "Gọi từ khách", involves: 1002 });
    // The same route updates a ticket when the body contains an `id`.
    const changed = await linh.post("/tickets", { ...ticket, id: data.id, status: 3 });
    expect(changed.data).toMatchObject({ id: data.id, status: 3 });
    // The rejected request is logged too: one rejected, one that creates and one that updates make
    // 3.
    expect((await control("received?path=/tickets&method=POST")).requests).toHaveLength(3);
  });

  test("can list only the missed calls, with pagination", async () => {
    const linh = await login("linh");
    const to = Math.floor(Date.now() / 1000);
    const { data } = await linh.get(
      `/cc/calls?page=2&limit=10&type=inbound&status=missed&keywords=&from_time=-1000&to_time=${to}`,
    );
    // With 10 calls per page, a last page of 2 means 11 to 20 missed calls.
    expect(data).toMatchObject({ current_page: 2, last_page: 2 });
    expect(data.data[0]).toMatchObject({ type: "inbound", status: "missed", agent_fullname: "" });
  });
});
