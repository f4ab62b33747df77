/*
 * Takes in uploaded chat files and serves them together with samples, stickers and map tiles. An
 * upload is checked, stored in `sandbox.world.files` under a random id, and answered with a URL
 * that contains this id. The download route finds the content by that id, or among the samples if
 * the id is `sample`. A list of upload ids, oldest first, decides what is deleted when the uploads
 * take too much memory.
 */
import { createHash, randomUUID } from "node:crypto";
import multipart from "@fastify/multipart";
import type { FastifyInstance, FastifyReply, FastifyRequest } from "fastify";
import { ErrorResponse } from "../../ErrorResponse";
import { sendWithRanges } from "../../ranges";
import { readSetting } from "../../readSetting";
import type { Sandbox } from "../../Sandbox";
import type { StoredFile } from "../../world/World";
import { createStickerArchive, drawStickerFile } from "../stickers/packs";
import { getSampleContent, samples } from "./samples";
import { drawMapTile } from "./tiles";

/**
 * Goes into the hash of each upload, so a client with another value gets the status `wrongHash`.
 */
const salt = readSetting("EXPO_PUBLIC_CORVEX_FILE_SALT");
const MAX_FILE_BYTES = 20_000_000;
const MAX_UPLOADS_BYTES = 300_000_000;
/**
 * Sent in the response body. The HTTP status stays 200 for these failures too.
 */
const uploadStatuses = { stored: 1000, wrongHash: 1001, noFile: 1002, tooLarge: 1003 };

/** The types that browsers can open. All others are only downloaded, so that no uploaded HTML can run scripts. */
const openableTypes =
  /^(image\/(png|jpeg|webp|gif|heic)|video\/[\w.-]+|audio\/[\w.-]+|application\/pdf|text\/plain)/;

/**
 * The pattern has no end anchor, so a type with parameters such as `text/plain; charset=utf-8`
 * still opens in the browser.
 */
function sendFile(request: FastifyRequest, reply: FastifyReply, { content, type }: StoredFile) {
  reply.type(type).headers({
    "Cache-Control": "max-age=3600",
    "X-Content-Type-Options": "nosniff",
    ...(!openableTypes.test(type) && { "Content-Disposition": "attachment" }),
  });
  return sendWithRanges(request, reply, content);
}

/**
 * Only undefined counts as missing, so an empty buffer passes.
 */
function requireFound<T>(value: T | undefined): T {
  if (value === undefined) {
    throw new ErrorResponse({}, 404);
  }
  return value;
}

/** The routes for files of chats, stickers and map tiles. They need no login. */
export async function chatFileRoutes(app: FastifyInstance, sandbox: Sandbox) {
  // Without `throwFileSizeLimit: false`, a file above the limit would raise an error. Now it is
  // cut off and flagged, and the upload route can answer `tooLarge`.
  await app.register(multipart, {
    limits: { fileSize: MAX_FILE_BYTES, files: 1 },
    throwFileSizeLimit: false,
  });

  const uploads: string[] = [];
  /** Deletes the oldest uploads above a limit. They are kept in memory, and the sandbox can run for days. */
  const deleteOldUploads = () => {
    const { files } = sandbox.world;
    const sizeOf = (id: string) => files.get(id)?.content.length ?? 0;
    let total = uploads.reduce((sum, id) => sum + sizeOf(id), 0);
    // Fifteen uploads of 20 MB make exactly 300 MB and stay. A sixteenth makes 320 MB, so the
    // oldest is removed and the loop stops.
    while (total > MAX_UPLOADS_BYTES) {
      const oldest = uploads.shift() ?? "";
      // Must come before the deletion, because `sizeOf` gives 0 for a missing file and the total
      // would not shrink.
      total -= sizeOf(oldest);
      files.delete(oldest);
    }
  };

  app.post("/api/uploadmessagefile", async (request) => {
    const fields: Record<string, string> = {};
    let file: (StoredFile & { name: string; isTruncated: boolean }) | undefined;
    // Reads all parts before any check, as the fields may come after the file.
    for await (const part of request.parts()) {
      if (part.type === "file") {
        const content = await part.toBuffer();
        // `truncated` is reliable only after `toBuffer` has read the stream to its end.
        file = { content, type: part.mimetype, name: part.filename, isTruncated: part.file.truncated };
      } else {
        fields[part.fieldname] = String(part.value);
      }
    }
    const { uid = "", msgId = "", hash = "" } = fields;
    // The client has to join the three values in this order, without separators.
    const expected = createHash("md5").update(`${msgId}${salt}${uid}`).digest("hex");
    if (hash.toLowerCase() !== expected) {
      return { status: uploadStatuses.wrongHash };
    }
    if (!file?.content.length) {
      return { status: uploadStatuses.noFile };
    }
    if (file.isTruncated) {
      return { status: uploadStatuses.tooLarge };
    }
    const id = randomUUID();
    sandbox.world.files.set(id, { content: file.content, type: file.type || "application/octet-stream" });
    // Added before the cleanup so that its size counts. As the newest entry, it would be the last
    // to go.
    uploads.push(id);
    deleteOldUploads();
    const name = encodeURIComponent(file.name || "file");
    return { status: uploadStatuses.stored, data: `sandbox://chat/files/${id}/${name}` };
  });

  app.get<{ Params: { id: string; name: string } }>("/chat/files/:id/:name", (request, reply) => {
    const { id, name } = request.params;
    const type = samples[name]?.mimeType ?? "";
    // For uploads the name in the URL plays no part in the lookup. An unknown sample name falls
    // through to the stored files and ends in a 404.
    const sample = id === "sample" ? getSampleContent(name) : undefined;
    return sendFile(
      request,
      reply,
      sample ? { content: sample, type } : requireFound(sandbox.world.files.get(id)),
    );
  });

  app.get<{ Params: { name: string } }>("/sticker/archives/:name", (request, reply) => {
    // `stickers-12.zip` gives 12, and a name of another form gives NaN.
    const catId = Number(request.params.name.match(/^stickers-(\d+)\.zip$/)?.[1]);
    return reply.type("application/zip").send(requireFound(createStickerArchive(catId)));
  });

  app.get<{ Params: { catId: string; name: string } }>("/sticker/:catId/:name", (request, reply) => {
    const { catId, name } = request.params;
    const picture = requireFound(drawStickerFile(Number(catId), name));
    return reply.type("image/png").header("Cache-Control", "max-age=86400").send(picture);
  });

  app.get<{ Params: { z: string; x: string; y: string } }>("/tiles/:z/:x/:y.png", (request, reply) => {
    const { z, x, y } = request.params;
    // Text that is no number becomes NaN, which `drawMapTile` rejects, so the answer is a 404. The
    // same happens for x = 4 at zoom 2, which has four tiles per side.
    const tile = requireFound(drawMapTile(Number(z), Number(x), Number(y)));
    return reply.type("image/png").header("Cache-Control", "max-age=86400").send(tile);
  });
}
