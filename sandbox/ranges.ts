import type { FastifyReply, FastifyRequest } from "fastify";

/**
 * Sends a file, or only the part that the request's `Range` header names. Some players play nothing if the server
 * ignores that header.
 */
export function sendWithRanges(request: FastifyRequest, reply: FastifyReply, content: Buffer) {
  const [, from = "", until = ""] = request.headers.range?.match(/^bytes=(\d*)-(\d*)$/) ?? [];
  reply.header("Accept-Ranges", "bytes");
  if (!from && !until) {
    return reply.send(content);
  }
  const lastByte = content.length - 1;
  // "bytes=-500" requests the last 500 bytes.
  const start = from ? Number(from) : Math.max(0, content.length - Number(until));
  const end = from && until ? Math.min(lastByte, Number(until)) : lastByte;
  if (start > end) {
    return reply.status(416).header("Content-Range", `bytes */${content.length}`).send();
  }
  return reply
    .status(206)
    .header("Content-Range", `bytes ${start}-${end}/${content.length}`)
    .send(content.subarray(start, end + 1));
}
