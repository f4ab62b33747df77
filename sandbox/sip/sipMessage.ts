/** A SIP request (with `method` and `uri`) or a response (with `status`). Header names are in lower case. */
export interface SipMessage {
  method?: string;
  uri?: string;
  status?: number;
  /**
   * Repeated header lines keep their order under one name; a comma-separated list within one line
   * stays a single value.
   */
  headers: Record<string, string[]>;
  body: string;
}

/**
 * Returns null if the first line is neither a request line nor a status line; `SipServer` then
 * ignores the message.
 */
export function parseSipMessage(text: string): SipMessage | null {
  const headEnd = text.indexOf("\r\n\r\n");
  const head = headEnd < 0 ? text : text.slice(0, headEnd);
  // A line that starts with a space or tab continues the header above it, so such lines are joined
  // before the split.
  const [firstLine = "", ...lines] = head.replace(/\r\n[ \t]+/g, " ").split("\r\n");
  const message: SipMessage = { headers: {}, body: headEnd < 0 ? "" : text.slice(headEnd + 4) };
  const response = /^SIP\/2\.0 (\d{3})/.exec(firstLine);
  const request = /^([A-Z]+) (\S+) SIP\/2\.0$/.exec(firstLine);
  if (response) message.status = Number(response[1]);
  else if (request) [, message.method, message.uri] = request;
  else return null;
  for (const line of lines) {
    const colon = line.indexOf(":");
    if (colon < 1) continue;
    const name = line.slice(0, colon).trim().toLowerCase();
    const values = message.headers[name] ?? [];
    message.headers[name] = [...values, line.slice(colon + 1).trim()];
  }
  return message;
}

export function writeSipMessage(
  firstLine: string,
  headers: Record<string, string | string[] | undefined>,
  body = "",
): string {
  // An array becomes one header line per value, and an undefined header is left out, such as Via
  // when the request had none.
  const lines = Object.entries(headers).flatMap(([name, values = []]) =>
    [values].flat().map((value) => `${name}: ${value}`),
  );
  const type = body ? ["Content-Type: application/sdp"] : [];
  // The length counts bytes, not characters: "é" counts as 2. The empty string produces the blank
  // line that ends the headers, even without a body.
  return [firstLine, ...lines, ...type, `Content-Length: ${Buffer.byteLength(body)}`, "", body].join("\r\n");
}

/**
 * `name` must be in lower case. A missing header gives "", just like an empty one.
 */
export const getHeader = (message: SipMessage, name: string): string => message.headers[name]?.[0] ?? "";

/** The user part of the address in a header or a request line. */
export function userOf(address: string): string {
  const user = /sips?:([^@;>]+)@/.exec(address)?.[1] ?? "";
  try {
    // Throws on a malformed escape, such as "50%"; the user part is then returned undecoded.
    // "a%20b" becomes "a b".
    return decodeURIComponent(user);
  } catch {
    return user;
  }
}

/** Whether a message belongs to an existing dialog: only then its "To" header has a tag. */
export const isInDialog = (message: SipMessage): boolean => /;tag=/.test(getHeader(message, "to"));

const REASONS: Record<number, string> = {
  100: "Trying",
  180: "Ringing",
  200: "OK",
  401: "Unauthorized",
  403: "Forbidden",
  405: "Method Not Allowed",
  407: "Proxy Authentication Required",
  408: "Request Timeout",
  480: "Temporarily Unavailable",
  481: "Call Does Not Exist",
  486: "Busy Here",
  487: "Request Terminated",
  488: "Not Acceptable Here",
};

interface ResponseOptions {
  /** The request's "To" header, with the tag of the responding side. */
  to?: string;
  headers?: Record<string, string>;
  sdp?: string;
}

export function createResponse(
  request: SipMessage,
  status: number,
  { to, headers, sdp }: ResponseOptions = {},
): string {
  // All Via values are copied in order, because responses find their way back through them.
  // `headers` comes last, so it can replace an entry of the same name.
  const responseHeaders = {
    Via: request.headers.via,
    From: getHeader(request, "from"),
    To: to ?? getHeader(request, "to"),
    "Call-ID": getHeader(request, "call-id"),
    CSeq: getHeader(request, "cseq"),
    ...headers,
  };
  return writeSipMessage(`SIP/2.0 ${status} ${REASONS[status]}`, responseHeaders, sdp);
}

export const getContactUri = (contact: string): string => /<([^>]+)>/.exec(contact)?.[1] ?? "";
