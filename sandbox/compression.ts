import { readFile } from "node:fs/promises";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { FastifyReply, FastifyRequest } from "fastify";

/** Responses with fewer characters are not compressed, because they fit into one network packet anyway. */
const MIN_LENGTH = 1400;
const compressible = /^(text\/|image\/svg|application\/(json|javascript|manifest))/;

/** A medium compression level: the highest ones take seconds for a large script. */
const brotliOptions = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };

const encoders = {
  br: (content: Buffer) => promisify(brotliCompress)(content, brotliOptions),
  gzip: (content: Buffer) => promisify(gzip)(content),
};

type Encoding = keyof typeof encoders;

function chooseEncoding(request: FastifyRequest, reply: FastifyReply): Encoding | null {
  const accepted = String(request.headers["accept-encoding"] ?? "");
  const type = String(reply.getHeader("content-type") ?? "");
  const encoding = (["br", "gzip"] as const).find((name) => new RegExp(`\\b${name}\\b`).test(accepted));
  return encoding && compressible.test(type) && !reply.hasHeader("content-encoding") ? encoding : null;
}

const setEncodingHeaders = (reply: FastifyReply, encoding: Encoding) =>
  reply.header("Content-Encoding", encoding).header("Vary", "Accept-Encoding");

/** Compresses a text response, unless it is short or the client does not accept compressed responses. */
export async function compress(request: FastifyRequest, reply: FastifyReply, text: string) {
  const encoding = text.length < MIN_LENGTH ? null : chooseEncoding(request, reply);
  if (!encoding) {
    return text;
  }
  setEncodingHeaders(reply, encoding);
  return encoders[encoding](Buffer.from(text));
}

const compressedFiles = new Map<string, Promise<Buffer>>();

/** Compresses a file of the web build and caches the result. Returns null if it must be sent uncompressed. */
export async function compressFile(request: FastifyRequest, reply: FastifyReply, path: string) {
  const encoding = request.headers.range ? null : chooseEncoding(request, reply);
  if (!encoding) {
    return null;
  }
  const key = `${encoding} ${path} ${reply.getHeader("etag")}`;
  const file = compressedFiles.get(key) ?? readFile(path).then(encoders[encoding]);
  compressedFiles.set(key, file);
  setEncodingHeaders(reply, encoding);
  return file;
}
