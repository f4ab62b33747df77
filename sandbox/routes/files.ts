/*
 * Stores uploaded files and serves them together with drawn pictures, thumbnails, avatars, videos
 * and the picture for the speed test. Uploads are kept in the shared map `sandbox.world.files`
 * under a random name, by which `/files/:name` and the thumbnails find them. Their content type is
 * settled when they are stored, by a function that the feed's uploads use too, and serving relies
 * on that stored type. Pictures are not looked up in the map, but drawn as PNG on request.
 */
import { randomUUID } from "node:crypto";
import { join } from "node:path";
import multipart from "@fastify/multipart";
import send from "@fastify/send";
import type { FastifyInstance, FastifyReply } from "fastify";
import { ErrorResponse } from "../ErrorResponse";
import { drawCachedPng, drawThumbnail } from "../media/draw";
import { findDrawing } from "../media/pictures";
import { speedTestPicture } from "../media/speedTestPicture";
import { sendWithRanges } from "../ranges";
import type { Sandbox } from "../Sandbox";
import type { StoredFile } from "../world/World";

/**
 * An upload is read into memory as a whole, so this also bounds the memory for one file.
 */
const maxUploadBytes = 160 * 1024 * 1024;
const maxPictureWidth = 1200;

/**
 * Returns the content type for an uploaded file. Only images, videos and audio keep their own, so that browsers never
 * open an uploaded HTML file as a page of this server.
 */
export function toSafeContentType(type: string): string {
  // The whole type must match. "image/png" is kept, while "text/html" and "image/svg+xml" become
  // "application/octet-stream".
  return /^(image\/(png|jpeg|webp|gif)|video\/[\w.-]+|audio\/[\w.-]+)$/.test(type)
    ? type
    : "application/octet-stream";
}

function sendPicture(reply: FastifyReply, picture: Buffer) {
  return reply.type("image/png").header("Cache-Control", "max-age=3600").send(picture);
}

/** File uploads, thumbnails and avatars. Their URLs are below the path of the API. */
export async function uploadRoutes(api: FastifyInstance, sandbox: Sandbox) {
  await api.register(multipart, { limits: { fileSize: maxUploadBytes, files: 1 } });

  api.post("/file", async (request) => {
    sandbox.requireAgent(request);
    let uploadedFile: StoredFile | undefined;
    // Goes through all parts of the form, because the file may come after other fields, which are
    // ignored.
    for await (const part of request.parts()) {
      if (part.type === "file") {
        uploadedFile = { content: await part.toBuffer(), type: toSafeContentType(part.mimetype) };
      }
    }
    // An empty file is refused like a missing one.
    if (!uploadedFile?.content.length) {
      throw new ErrorResponse({ status: false });
    }
    const name = randomUUID();
    sandbox.world.files.set(name, uploadedFile);
    return { status: true, file: `sandbox://files/${name}` };
  });

  const avatarOf = (agentId: string) =>
    sandbox.world.agents.find(({ uid }) => String(uid) === agentId)?.user.avatar ?? "";

  const createThumbnail = (address: string, size: number): Buffer | undefined => {
    // Replaces the address of an avatar route by the picture it stands for, so that
    // ".../user/7/avatar" becomes the avatar address of agent 7. Other addresses stay as they are.
    const url = address.replace(/^.*\/user\/(\d+)\/avatar$/, (_address, uid) => avatarOf(uid));
    const [, folder, name = ""] = url.match(/\/(pictures|files)\/([\w.-]+)$/) ?? [];
    if (folder === "pictures") {
      const drawing = findDrawing(name.replace(/\.png$/, ""));
      return drawing ? drawCachedPng(drawing, size) : undefined;
    }
    const file = sandbox.world.files.get(name);
    // Videos, audio and unknown names have no thumbnail, which the routes answer with 404.
    return file?.type.startsWith("image/") ? drawThumbnail(file.content, file.type, size) : undefined;
  };

  api.get<{ Querystring: { size?: string; url?: string } }>("/thumb", ({ query }, reply) => {
    // A missing, zero or non-numeric size becomes 300. Others are limited to 16 through 1200, so 5
    // gives 16 and 5000 gives 1200.
    const size = Math.min(maxPictureWidth, Math.max(16, Number(query.size) || 300));
    const picture = createThumbnail(query.url ?? "", size);
    if (!picture) {
      throw new ErrorResponse({}, 404);
    }
    return sendPicture(reply, picture);
  });

  api.get<{ Params: { uid: string } }>("/user/:uid/avatar", ({ params }, reply) => {
    // An avatar may be a drawing or an uploaded image, and `createThumbnail` handles both.
    const picture = createThumbnail(avatarOf(params.uid), 300);
    if (!picture) {
      throw new ErrorResponse({}, 404);
    }
    return sendPicture(reply, picture);
  });
}

export function fileRoutes(app: FastifyInstance, sandbox: Sandbox) {
  app.get<{ Params: { name: string } }>("/pictures/:name", ({ params }, reply) => {
    const drawing = findDrawing(params.name.replace(/\.png$/, ""));
    if (!drawing) {
      throw new ErrorResponse({}, 404);
    }
    // Names that begin with "banner" or "feed" are drawn 1200 wide, all others 300.
    return sendPicture(
      reply,
      drawCachedPng(drawing, /^(banner|feed)/.test(params.name) ? maxPictureWidth : 300),
    );
  });

  app.get<{ Params: { name: string } }>("/files/:name", (request, reply) => {
    const file = sandbox.world.files.get(request.params.name);
    if (!file) {
      throw new ErrorResponse({}, 404);
    }
    // Stops browsers from guessing another type from the content, which would undo the choice made
    // by `toSafeContentType`.
    reply.type(file.type).header("X-Content-Type-Options", "nosniff");
    return sendWithRanges(request, reply, file.content);
  });

  app.get<{ Params: { name: string } }>("/videos/:name", async (request, reply) => {
    const root = join(__dirname, "../media/videos");
    // `send` looks the name up below `root` and also handles range requests, so its status and
    // headers have to be passed on with the stream.
    const { statusCode, headers, stream } = await send(request.raw, `/${request.params.name}`, { root });
    return reply.status(statusCode).headers(headers).send(stream);
  });

  // A cached copy would make the test measure the cache instead of the connection.
  app.get("/testspeed/1mb.jpeg", (_, reply) =>
    reply.type("image/jpeg").header("Cache-Control", "no-store").send(speedTestPicture),
  );
}
