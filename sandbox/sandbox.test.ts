/*
 * Tests the sandbox over HTTP, as a client would use it. `login` returns a client with an agent's
 * session, `sendRequest` sends a request without one, and `control` triggers what agents cannot do
 * themselves, such as approvals, faults and notifications. Most tests change something as an agent
 * or through `control`, then read it back through the agent's routes. They rely on the sandbox's
 * prepared agents, such as linh, nam and thao, and on fixed job ids.
 */
import { createDecipheriv } from "node:crypto";
import { accountPassword } from "./accounts";
import { sharedKey } from "./encryption";
import { prepareTestClient } from "./testClient";

const { sendRequest, control, login, url } = prepareTestClient();

test("the pages of a list contain every job exactly once", async () => {
  const linh = await login("linh");
  const ids: number[] = [];
  let page = 0;
  // Lets the loop start. The real number of pages comes with the first reply.
  let lastPage = 1;
  while (page < lastPage) {
    page += 1;
    const { jobs } = await linh.get(`/opening_jobs?page=${page}&limit=10`);
    expect(jobs.current_page).toBe(page);
    ids.push(...jobs.data.map(({ id }: { id: number }) => id));
    lastPage = jobs.last_page;
  }
  // With 10 jobs per page, more than 20 jobs need at least three pages, so the test really crosses
  // page borders.
  expect(ids.length).toBeGreaterThan(20);
  // A set drops duplicates, so the sizes differ if a job appears on two pages.
  expect(new Set(ids).size).toBe(ids.length);
});

test("requests are rejected without a session, and after a logout", async () => {
  expect(await sendRequest("GET", "/api/v1/user_info")).toMatchObject({ success: false });
  expect(await sendRequest("POST", "/api/v1/auth", { username: "linh", password: "" })).toMatchObject({
    success: false,
  });
  // The same client is used before and after the logout, so its last request comes from a session
  // that has ended.
  const linh = await login("linh");
  expect(await linh.get("/logout")).toMatchObject({ success: true });
  expect(await linh.get("/user_info")).toMatchObject({ success: false });
});

// Each row takes one value from an existing agent: the email gives code 3, the mobile number 4 and
// the username 5.
test.each([
  [{ email: "linh@example.com", mobile: "0129999990" }, 3],
  [{ email: "new@example.com", mobile: "0129010010" }, 4],
  [{ email: "new@example.com", mobile: "linh" }, 5],
])("a registration with another agent's data is rejected with the field's code: %j", async (fields, code) => {
  // The username is copied from the mobile number, which is how the third row tries to register
  // "linh" again.
  const body = { ...fields, username: fields.mobile, password: "secret" };
  expect(await sendRequest("POST", "/api/v1/register", body)).toMatchObject({ success: false, code });
});

test("a subscription to a job can be requested, approved and ended", async () => {
  const nam = await login("nam");
  // Tells whether job 201 is in a list. The limit of 100 is meant to fit the list on one page, as
  // only the first is read.
  const isListed = async (path: string) => {
    const { jobs } = await nam.get(`${path}?page=1&limit=100`);
    return jobs.data.some(({ id }: { id: number }) => id === 201);
  };
  const { subscribe } = await nam.post("/jobs/201/subscribe");
  // The request alone moves the job from the open to the pending list. It becomes current only
  // with the approval below.
  expect([await isListed("/opening_jobs"), await isListed("/pending_jobs")]).toEqual([false, true]);
  await control("subscriptions", { username: "nam", job: 201, status: 1 });
  expect(await isListed("/current_jobs")).toBe(true);
  // Ending uses the id of the subscription, not that of the job, and makes the job open again.
  await nam.remove(`/jobs/201/subscribe/${subscribe.id}`);
  expect([await isListed("/opening_jobs"), await isListed("/current_jobs")]).toEqual([true, false]);
  expect(await nam.post("/jobs/206/subscribe")).toMatchObject({ success: false, reason: "not_qualified" });
});

describe("a call", () => {
  // Logs in, takes the first contact that job 101 offers and starts a call to it. The request is
  // returned too, so that a test can repeat the same call as another agent.
  async function callNext(username: string) {
    const agent = await login(username);
    const { contacts } = await agent.get("/jobs/101/contacts?limit=1");
    const [contact] = contacts.data;
    const request = { job_id: 101, data_id: contact.id, script_id: 1011, to: contact.phone, tags: "" };
    const reply = await agent.post("/calls", request);
    return { agent, contact, request, reply };
  }

  // The result of a call that was answered. Tests add to it or send it as it is.
  const result = {
    status: "success",
    duration: 42,
    notes: "Khách hẹn thứ bảy",
    level_id: 2,
    conversation_status: "dongytraodoi",
  };

  test("is paid once, even if its result is sent several times", async () => {
    const { agent, contact, reply } = await callNext("linh");
    const before = agent.user.balance2;
    const path = `/calls/${reply.call.id}`;
    // The call's result has to arrive before the answers to the script. `try_again` also puts the
    // contact on the agent's list of calls to repeat, which is checked below.
    await agent.put(path, { ...result, try_again: 3600 });
    // The answers are a JSON string inside the JSON body, so they are encoded twice.
    const results = { results: JSON.stringify([{ enquiry_id: "10101", data: "Chưa có" }]) };
    const first = await agent.post(`${path}/results`, results);
    const again = await agent.post(`${path}/results`, results);
    const corrected = await agent.put(`${path}/results`, results);
    // The balance rises by 42000 in total. The repeated POST and the PUT must return the same info
    // as the first reply, so neither adds to it.
    expect(first.info.balance2).toBe(before + 12000 + 30000);
    expect([again.info, corrected.info]).toEqual([first.info, first.info]);

    const { data } = await agent.get("/data/try_again?page=1&limit=100");
    const scheduledCall = data.data.find(({ id }: { id: number }) => id === contact.id);
    // The answer to enquiry 10101 is stored with the contact under a named key, and the contact's
    // `data` is itself a JSON string.
    expect(JSON.parse(scheduledCall.data)).toMatchObject({ dang_co_bao_hiem: "Chưa có" });
    // A contact that has been called must not be offered as the next one.
    const { contacts } = await agent.get("/jobs/101/contacts?limit=1");
    expect(contacts.data[0].id).not.toBe(contact.id);
  });

  test("that was never connected is not paid, and another agent can call its contact", async () => {
    const { agent, contact, request, reply } = await callNext("linh");
    const { post } = await login("nam");
    // While linh's call holds the contact, the same request from nam is refused.
    expect(await post("/calls", request)).toMatchObject({ success: false, error_code: 404 });
    await agent.put(`/calls/${reply.call.id}`, { status: "not_answer" });
    // A call with the status "not_answer" accepts no results, so it cannot lead to a payment.
    expect(await agent.post(`/calls/${reply.call.id}/results`, { results: "[]" })).toMatchObject({
      success: false,
    });
    // Releases the contact, after which nam's unchanged request succeeds.
    await agent.post(`/data/${contact.id}/unblock`, { caller_id: 0 });
    expect(await post("/calls", request)).toMatchObject({ success: true });
  });

  // The call's id is valid here, so the rejection is due to the agent who sends the update.
  test("can only be updated by the agent who made it", async () => {
    const { reply } = await callNext("linh");
    const nam = await login("nam");
    expect(await nam.put(`/calls/${reply.call.id}`, result)).toMatchObject({ success: false });
  });
});

test("a called contact moves from the pool to the agent, who then receives the phone number unencrypted", async () => {
  const linh = await login("linh");
  // A `uid` of 0 selects the contacts that belong to no agent yet. Further down, linh's own `uid`
  // selects hers.
  const pool = await linh.get("/jobs/104/get_following_data?page=1&limit=20&uid=0");
  const [{ id, phone, data }] = pool.contacts.data;
  // The phone numbers here have ten digits and begin with 012. None may be readable in the phone
  // field or in the additional data.
  expect(JSON.stringify({ phone, ...data })).not.toMatch(/012\d{7}/);

  const text: string = data.phone_encrypted;
  // The first 32 base64 characters decode to 24 bytes, of which the first 16 are the
  // initialization vector.
  const iv = Buffer.from(text.slice(0, 32), "base64").subarray(0, 16);
  const decipher = createDecipheriv("aes-128-cbc", Buffer.from(sharedKey), iv);
  // The 24 characters from position 64 hold one AES block of 16 bytes, enough for a ten-digit
  // number with its padding. The characters from 32 to 63 are not needed for decryption.
  const to = decipher.update(text.slice(64, 88), "base64", "latin1") + decipher.final("latin1");

  await linh.post("/calls", { job_id: 104, data_id: id, script_id: 1041, to, tags: "" });
  const assignedContacts = await linh.get(
    `/jobs/104/get_following_data?page=1&limit=100&uid=${linh.user.uid}`,
  );
  expect(assignedContacts.contacts.data.find((contact: { id: number }) => contact.id === id)).toMatchObject({
    phone: to,
  });
  const remainingPool = await linh.get("/jobs/104/get_following_data?page=1&limit=20&uid=0");
  // The contact was moved, not copied, so the pool is smaller by exactly one.
  expect(remainingPool.contacts.total).toBe(pool.contacts.total - 1);
});

test("an application can be sent, rejected, withdrawn, sent again and verified", async () => {
  const thao = await login("thao");
  const form = new FormData();
  form.append("file", new Blob(["film"], { type: "video/webm" }), "casting.webm");
  form.append("folder", "kyc/1003");
  const uploadUrl = url("/api/v1/file");
  // The same upload without a token has to fail before the one with a token is tried.
  expect(await (await fetch(uploadUrl, { method: "POST", body: form })).json()).toMatchObject({
    success: false,
  });
  // The upload is a multipart form sent with `fetch` directly, so the test needs the token itself.
  const { token } = await sendRequest("POST", "/api/v1/auth", {
    username: "thao",
    password: accountPassword,
  });
  const headers = { Authorization: `Bearer ${token}` };
  const upload = await (await fetch(uploadUrl, { method: "POST", body: form, headers })).json();
  const stored = await fetch(upload.file);
  // The stored file must come back with its type and content unchanged.
  expect([stored.headers.get("Content-Type"), await stored.text()]).toEqual(["video/webm", "film"]);

  // One uploaded file serves for all four file fields.
  const files = Object.fromEntries(
    ["personal_photo", "identity_front", "identity_back", "video_demo"].map((field) => [field, upload.file]),
  );
  const answers = { experiences: "nothing", hourperday: "about_2h", expected_income: "about_5m" };
  const person = { gender: 2, fullname: "Lê Thu Thảo", city: "Hà Nội", identity: "000000000001" };
  // The birthday is a leap day that exists, since 2000 is divisible by 400.
  const application = { ...person, birthday: "2000-02-29", email: "thao@example.com", ...answers, ...files };

  // The later `email` replaces the one in the application. An address of another agent gives code
  // 3, as in a registration.
  expect(await thao.post("/kyc", { ...application, email: "linh@example.com" })).toMatchObject({ code: 3 });
  const { kyc } = await thao.post("/kyc", application);
  // `verified` has three values for the client: null while undecided, 0 after a rejection and 1
  // after an approval.
  expect(kyc.verified).toBeNull();
  await control("applications", { username: "thao", verified: false, notes: "Ảnh mờ" });
  expect((await thao.get("/user_info")).user.kyc).toMatchObject({ verified: 0, notes: "Ảnh mờ" });
  await thao.remove(`/kyc/${kyc.id}`);
  // Withdrawing the rejected application clears it from the user, and the next request can send it
  // again.
  expect((await thao.get("/user_info")).user.kyc).toBeNull();
  await thao.post("/kyc", application);
  await control("applications", { username: "thao", verified: true });
  expect((await thao.get("/user_info")).user.kyc).toMatchObject({ verified: 1 });
  expect(await thao.remove(`/kyc/${kyc.id}`)).toMatchObject({ success: false });
});

test("faults delay, reject or disconnect the given number of requests", async () => {
  const linh = await login("linh");
  // The delay and the prepared reply are two separate faults for the same path. Both apply to the
  // first request, which is therefore late and rejected, and both are then used up.
  await control("faults", { path: "/jobs/*", delay: 120, count: 1 });
  await control("faults", { path: "/jobs/*", reply: { success: false, code: 9 }, count: 1 });
  await control("faults", { path: "/faqs", method: "GET", disconnect: true, count: 1 });
  const start = Date.now();
  expect(await linh.get("/jobs/101")).toEqual({ success: false, code: 9 });
  // Allows 5 ms less than the delay of 120 ms, because timers and the clock are not exact.
  expect(Date.now() - start).toBeGreaterThanOrEqual(115);
  expect(await linh.get("/jobs/101")).toMatchObject({ success: true });
  // A dropped connection gives no reply at all, so the client throws instead of returning an
  // unsuccessful result.
  await expect(linh.get("/faqs?job_id=101&limit=100")).rejects.toThrow();
  expect(await linh.get("/faqs?job_id=101&limit=100")).toMatchObject({ success: true });
});

test("the received requests can be read, without passwords and tokens", async () => {
  const linh = await login("linh");
  await linh.post("/change_password", { uid: linh.user.uid, new_password: "hush" });
  const { requests } = await control("received?path=/change_password");
  // `toMatchObject` also compares the length of an array, so exactly one request must have been
  // recorded for this path.
  expect(requests).toMatchObject([{ username: "linh", body: { uid: linh.user.uid } }]);
  // Searches the whole record as text, so a secret would be found in any field of any request.
  expect(JSON.stringify(await control("received"))).not.toMatch(/hush|kestrel"/);
});

test("a push notification reaches only its agent's devices, even if they connect later", async () => {
  const linh = await login("linh");
  await linh.post("/registerDeviceToken", { device_token: "linhs-phone" });
  // Reads a device's event stream until an update event arrives. A missing notice cannot be
  // awaited, so the update marks the point by which an earlier notice would have been seen.
  const listen = async (device: string, after: number) => {
    const response = await fetch(url(`/sandbox/events?device=${device}&after=${after}`));
    const reader = response.body?.getReader();
    let text = "";
    while (!text.includes("event: update")) {
      const chunk = await reader?.read();
      // A read without a value adds nothing to the text.
      text += Buffer.from(chunk?.value ?? []).toString();
    }
    await reader?.cancel();
    return text;
  };
  const notice = { username: "linh", body: "Bạn có lời mời", data: { type: 4, job: { id: 207 } } };
  const { id } = await control("notice", notice);
  // Sent a little later, so that it normally reaches both devices while they are listening. It
  // ends both loops.
  const update = setTimeout(() => control("update", { label: "v2" }), 50);
  const [ownEvents, otherEvents] = await Promise.all([
    listen("linhs-phone", id - 1),
    listen("nams-phone", id - 1),
  ]);
  clearTimeout(update);
  expect(ownEvents).toContain('"job":{"id":207}');
  expect(otherEvents).not.toContain("event: notice");

  // Logging out with a device id ends the notifications to that device, even though linh is still
  // the addressee of the next notice.
  await linh.get("/logout?device_id=linhs-phone");
  const { id: laterEventId } = await control("notice", notice);
  // Sent before the device connects, so the stream has to replay it. Without it, `listen` would
  // have no event to stop at.
  await control("update", { label: "v3" });
  expect(await listen("linhs-phone", laterEventId - 1)).not.toContain("event: notice");
});
