/*
 * Handles an agent's application and looks up places for its address fields. A submission either
 * creates or replaces the whole application, or changes only the three answers about work in an
 * existing one. Both forms store their result in the agent's user record, which the deletion route
 * resets to null.
 */
import type { FastifyInstance } from "fastify";
import type { AddressQuery } from "../../src/api/records/address";
import type { KycRequest } from "../../src/api/records/application";
import { ErrorResponse } from "../ErrorResponse";
import type { Sandbox } from "../Sandbox";
import { findPlaces } from "../world/places";

const errorCodes = { email: 3, general: 6 };

const requiredFields = [
  "gender",
  "fullname",
  "city",
  "identity",
  "birthday",
  "email",
  "personal_photo",
  "identity_front",
  "identity_back",
  "video_demo",
] as const;

export function applicationRoutes(api: FastifyInstance, sandbox: Sandbox) {
  api.post<{ Body: Partial<KycRequest> }>("/kyc", (request) => {
    const agent = sandbox.requireAgent(request);
    const { user } = agent;
    const application = request.body ?? {};
    const { experiences, hourperday, expected_income, email } = application;
    if (!experiences || !hourperday || !expected_income) {
      throw new ErrorResponse({ code: errorCodes.general });
    }
    // The presence of the key decides, not its value: an empty identity still counts as a full
    // application and then fails the check of the required fields.
    if (!("identity" in application)) {
      if (!user.kyc) {
        throw new ErrorResponse({ code: errorCodes.general });
      }
      Object.assign(user.kyc, { experiences, hourperday, expected_income });
      return { success: true, kyc: user.kyc };
    }
    if (requiredFields.some((field) => !application[field as keyof KycRequest]) || user.kyc?.verified) {
      throw new ErrorResponse({ code: errorCodes.general });
    }
    if (sandbox.world.agents.some((other) => other !== agent && other.user.email === email)) {
      throw new ErrorResponse({ code: errorCodes.email });
    }
    // The id derives from the uid, so a replaced application keeps it: uid 1001 gives 5001. The
    // name and photo are also copied to the user.
    user.kyc = { ...application, id: user.uid + 4000, verified: null, notes: null };
    user.fullname = application.fullname ?? user.fullname;
    user.avatar = application.personal_photo ?? user.avatar;
    return { success: true, kyc: user.kyc };
  });

  api.delete<{ Params: { id: string } }>("/kyc/:id", (request) => {
    const { user } = sandbox.requireAgent(request);
    // Only the agent's own application can be deleted, and only until it is verified.
    if (!user.kyc || user.kyc.verified || String(user.kyc.id) !== request.params.id) {
      throw new ErrorResponse();
    }
    user.kyc = null;
    return { success: true };
  });

  api.get<{ Querystring: AddressQuery }>("/address", (request) => {
    sandbox.requireAgent(request);
    const { select, ...parents } = request.query;
    return { success: true, data: findPlaces(select, parents) };
  });
}
