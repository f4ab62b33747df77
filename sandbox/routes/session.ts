/*
 * Handles login, registration, logout and the agent's own account data. `startSession` puts a
 * random token into `world.sessions`, which links the token to the agent, and both login and
 * registration end there. Later requests are resolved by `requireAgent`, and logout deletes the
 * token's entry. Changes are made directly on the agent objects in the world, so other routes see
 * them at once.
 */
import { randomBytes } from "node:crypto";
import type { FastifyInstance } from "fastify";
import type { RegisterRequest } from "../../src/api/records/application";
import type { AuthenticatedData, User } from "../../src/api/records/user";
import { ErrorResponse } from "../ErrorResponse";
import type { Sandbox } from "../Sandbox";
import { type Agent, createAgent, createSipAccount } from "../world/agents";

/**
 * Tells the client which registration field is already taken; `general` stands for incomplete
 * input.
 */
const errorCodes = { email: 3, phone: 4, username: 5, general: 6 };

export function sessionRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const startSession = (agent: Agent): { success: true } & AuthenticatedData => {
    // 24 bytes give 32 characters that need no escaping in a header or URL.
    const token = randomBytes(24).toString("base64url");
    sandbox.world.sessions.set(token, agent);
    return { success: true, token, user: agent.user };
  };

  api.post<{ Body: { username?: string; password?: string } }>("/auth", ({ body }) => {
    // Accepts the username or the mobile number. An agent without a password cannot log in:
    // without the undefined check, a request that omits the password would match such an agent.
    // The comparison also fails for a missing body, so `body.username` is not reached then.
    const agent = sandbox.world.agents.find(
      ({ user, password }) =>
        password !== undefined &&
        password === body?.password &&
        [user.username, user.mobile].includes(body.username ?? ""),
    );
    if (!agent) {
      throw new ErrorResponse({ code: 1, message: "Sai tên đăng nhập hoặc mật khẩu." });
    }
    return startSession(agent);
  });

  api.post<{ Body: Partial<RegisterRequest> }>("/register", ({ body }) => {
    const { email, mobile, username, password } = body ?? {};
    if (!email || !mobile || !username || !password) {
      throw new ErrorResponse({ code: errorCodes.general });
    }
    const { agents } = sandbox.world;
    // Ignores case, so "Lan" is taken if "lan" exists. The checks below run in order, and the
    // first field that is taken decides the code.
    const isTaken = (field: "email" | "mobile" | "username", value: string) =>
      agents.some(({ user }) => user[field]?.toLowerCase() === value.toLowerCase());
    if (isTaken("email", email)) {
      throw new ErrorResponse({ code: errorCodes.email });
    }
    if (isTaken("mobile", mobile)) {
      throw new ErrorResponse({ code: errorCodes.phone });
    }
    if (isTaken("username", username)) {
      throw new ErrorResponse({ code: errorCodes.username });
    }
    // New uids start at 2001 or follow the highest existing one: with 2005 as the highest, the
    // next is 2006.
    const uid = Math.max(2000, ...agents.map((agent) => agent.uid)) + 1;
    const agent = createAgent(uid, { username, email, mobile }, password);
    createSipAccount(agent);
    agents.push(agent);
    return startSession(agent);
  });

  api.get<{ Querystring: { device_id?: string } }>("/logout", (request) => {
    // Stops the push notifications to a browser, whose device id is also its push token.
    sandbox.requireAgent(request).deviceTokens.delete(request.query.device_id ?? "");
    // The sessions are keyed by the bare token, so the "Bearer " prefix has to go first. Other
    // sessions of the agent remain.
    sandbox.world.sessions.delete(request.headers.authorization?.replace(/^Bearer /, "") ?? "");
    return { success: true };
  });

  api.get("/user_info", (request) => ({ success: true, user: sandbox.requireAgent(request).user }));

  api.put<{ Body: Partial<User> }>("/user_info", (request) => {
    const { user } = sandbox.requireAgent(request);
    const { uid, avatar } = request.body ?? {};
    // The uid in the body must be that of the logged-in agent; `Number` also accepts it as a
    // string. Of the other fields only `avatar` is used, and the rest are ignored.
    if (Number(uid) !== user.uid || !avatar) {
      throw new ErrorResponse();
    }
    user.avatar = avatar;
    return { success: true, user };
  });

  api.post<{ Body: { uid?: number; new_password?: string } }>("/change_password", (request) => {
    const agent = sandbox.requireAgent(request);
    const { uid, new_password } = request.body ?? {};
    if (Number(uid) !== agent.uid || !new_password) {
      throw new ErrorResponse();
    }
    agent.password = new_password;
    // The flag is part of the user data sent to the client, so it must change together with the
    // password.
    agent.user.has_password = true;
    return { success: true };
  });

  api.post<{ Body: { device_token?: string } }>("/registerDeviceToken", (request) => {
    const agent = sandbox.requireAgent(request);
    const token = request.body?.device_token;
    if (!token) {
      throw new ErrorResponse();
    }
    // Removes the device from all other agents, so that it receives only the notifications of this one.
    for (const other of sandbox.world.agents) {
      other.deviceTokens.delete(token);
    }
    agent.deviceTokens.add(token);
    return { success: true };
  });
}
