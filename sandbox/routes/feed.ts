/*
 * Serves posts, comments and likes of the feed, which live in `sandbox.world` with the agents.
 * Query and body are merged into one set of fields, and its `token` tells which agent is asking.
 * Handlers for a single post go through `findPost`, which checks the token and then whether the
 * agent may see the post. Replies are built for the agent who asks, because `isYouLiked` differs
 * between agents. Uploaded pictures are stored while the body is parsed, so a new post receives
 * them as plain addresses.
 */
import { randomUUID } from "node:crypto";
import multipart from "@fastify/multipart";
import type { FastifyInstance, FastifyRequest } from "fastify";
import { ErrorResponse } from "../ErrorResponse";
import { paginate } from "../paging";
import type { Sandbox } from "../Sandbox";
import { type Agent, createAgent } from "../world/agents";
import { createKey, feedFilters, type SandboxComment, type SandboxPost } from "../world/feed";
import { toSafeContentType } from "./files";

/**
 * A field that occurs several times arrives as a list, which is why a value is not always text.
 */
type Fields = Record<string, string | string[] | undefined>;

const maxPictureBytes = 20 * 1024 * 1024;
const pageLength = 10;

/** The cursor `t` is a time in seconds or in milliseconds. Values above this limit are milliseconds. */
const MAX_SECONDS = 1e11;

/** Escapes the plain text that an agent has typed, because posts are HTML. */
function toHtml(text: string): string {
  // The ampersand must be replaced first, or the "&" of "&lt;" would be escaped again. Line breaks
  // come last, because their tags would otherwise be escaped as well.
  const escaped = text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");
  return `<p>${escaped.replaceAll("\n", "<br>")}</p>`;
}

/**
 * Treats a missing field and a repeated one as empty.
 */
const toText = (value: Fields[string]) => (typeof value === "string" ? value : "");

/**
 * A field in the body takes precedence over one of the same name in the query.
 */
const fieldsOf = (request: FastifyRequest): Fields => ({
  ...(request.query as Fields),
  ...(request.body as Fields | undefined),
});

export const feedToken = (request: FastifyRequest) => fieldsOf(request).token;

/**
 * The API of the intranet feed, which is a separate service. Its requests authenticate with a `token` field instead
 * of a header.
 */
export async function feedRoutes(app: FastifyInstance, sandbox: Sandbox) {
  // With `keyValues`, the body holds the plain value of each part, so multipart forms and other
  // bodies look the same to the handlers.
  await app.register(multipart, {
    attachFieldsToBody: "keyValues",
    limits: { fileSize: maxPictureBytes },
    async onFile(part) {
      const name = randomUUID();
      // Reading the part to its end is required for the parser to go on to the next one, and fails
      // if the picture exceeds the size limit.
      const file = { content: await part.toBuffer(), type: toSafeContentType(part.mimetype) };
      sandbox.world.files.set(name, file);
      // The body takes `value` from the part, so the handler sees this address where the form had
      // a file.
      Object.assign(part, { value: `sandbox://files/${name}` });
    },
  });

  const requireUser = (request: FastifyRequest): Agent => {
    const agent = sandbox.findAgentByFeedToken(feedToken(request));
    if (!agent) {
      throw new ErrorResponse({ message: "Token is not valid" }, 401);
    }
    return agent;
  };

  const getAuthor = (uid: number) => ({
    UserID: uid,
    UserFullName: sandbox.world.agents.find((agent) => agent.uid === uid)?.user.fullname ?? "",
  });

  const commentsOf = ({ comments }: SandboxPost, me: number) => {
    const entries = comments.map(({ key, uid, text: Comment, at, likes }) => [
      key,
      {
        ...getAuthor(uid),
        Comment,
        PostedAt: Math.floor(at / 1000),
        isYouLiked: likes.has(me),
        LikesCount: likes.size,
      },
    ]);
    // A post without comments gets an empty list instead of an empty object, so the type of
    // `Comments` depends on the content.
    return entries.length ? Object.fromEntries(entries) : [];
  };

  // Times are stored in milliseconds and sent in whole seconds: 1700000000999 becomes 1700000000.
  const toFeedEntry = (post: SandboxPost, me: number) => ({
    FeedID: post.id,
    FeedKey: post.key,
    ...getAuthor(post.uid),
    PostedAt: Math.floor(post.at / 1000),
    Content: { Content: post.content, Image: post.pictures },
    Comments: commentsOf(post, me),
    CommentCount: post.comments.length,
    LikesCount: post.likes.size,
    isYouLiked: post.likes.has(me),
  });

  /** A note on a call is only visible to its author and to the agent who made the call. */
  const canSee = ({ isPublic, uid, tags }: SandboxPost, me: number) =>
    isPublic ||
    uid === me ||
    sandbox.world.calls.some((call) => call.uid === me && String(call.id) === tags.recordid);

  // A hidden post gives the same 404 as an unknown key, so the reply does not tell that it exists.
  // Returns the post and the agent as a pair, which `/feed/like` passes straight to `toggleLike`.
  const findPost = (request: FastifyRequest): [SandboxPost, Agent] => {
    const me = requireUser(request);
    const key = fieldsOf(request).feedkey;
    const post = sandbox.world.posts.find((candidate) => candidate.key === key);
    if (!post || !canSee(post, me.uid)) {
      throw new ErrorResponse({ message: "Feed not found" }, 404);
    }
    return [post, me];
  };

  const toggleLike = ({ likes }: SandboxPost | SandboxComment, { uid }: Agent) => {
    // `delete` returns false if the agent had not liked the entry, and only then is the like
    // added. The same request therefore likes at first and unlikes the second time.
    if (!likes.delete(uid)) {
      likes.add(uid);
    }
    return { success: true, isYouLiked: likes.has(uid), LikesCount: likes.size };
  };

  app.post("/connection/newsubscriber", (request) => {
    const { clientid, userid, fullname } = fieldsOf(request);
    const { agents } = sandbox.world;
    const uid = Number(userid);
    // A missing or non-numeric `userid` becomes NaN and is refused here, as is 0. The uid must be
    // new, because agents are looked up by it.
    if (!clientid || !uid || !fullname || agents.some((agent) => agent.uid === uid)) {
      throw new ErrorResponse({ message: "Subscriber is not complete or known already" });
    }
    const subscriber = createAgent(uid, { fullname: toText(fullname) });
    agents.push(subscriber);
    // The subscriber has to send this token with later requests.
    return { success: true, token: subscriber.user.tessel_token };
  });

  app.get("/user/info", (request) => {
    const { uid, user } = requireUser(request);
    return { success: true, data: { ...getAuthor(uid), UserName: user.username } };
  });

  app.get("/feed/getfeeds", (request) => {
    const { uid } = requireUser(request);
    const fields = fieldsOf(request);
    // Without a usable cursor, the list starts at the present.
    const cursor = Number(toText(fields.t)) || Date.now();
    // Brings both units to milliseconds: 1700000000 is below the limit and becomes 1700000000000,
    // which as an input would stay unchanged.
    const before = cursor < MAX_SECONDS ? cursor * 1000 : cursor;
    const activeFilters = feedFilters.filter((filter) => fields[filter]);
    // Notes that are not public appear only if the request filters by `recordid`, and then only to
    // agents who can see them. All active filters must match: with userid 7 and recordid 5, the
    // author must be 7 and the tag "5".
    const posts = sandbox.world.posts
      .filter(({ isPublic, tags }) => isPublic || (tags.recordid && activeFilters.includes("recordid")))
      .filter((post) => canSee(post, uid))
      .filter((post) =>
        activeFilters.every(
          (filter) => (filter === "userid" ? String(post.uid) : post.tags[filter]) === fields[filter],
        ),
      )
      .sort((a, b) => b.at - a.at);
    // The comparison is strict, so passing `lastpost` as the next cursor does not repeat the last
    // post of this page.
    const { data } = paginate(
      posts.filter(({ at }) => at < before),
      { limit: String(pageLength) },
    );
    // `total` counts the matching posts of all pages. For an empty page `lastpost` repeats the
    // cursor, here in milliseconds.
    return {
      success: true,
      total: posts.length,
      lastpost: data.at(-1)?.at ?? before,
      feeds: data.map((post) => toFeedEntry(post, uid)),
    };
  });

  app.get("/feed/viewfeed", (request) => {
    const [post, { uid }] = findPost(request);
    return { success: true, feed: toFeedEntry(post, uid) };
  });

  app.post("/feed/newfeed", (request) => {
    const { uid } = requireUser(request);
    const fields = fieldsOf(request);
    const content = toText(fields.content);
    if (!content) {
      throw new ErrorResponse({ message: "Content is required" });
    }
    const { posts } = sandbox.world;
    // Picture fields can be missing, single or repeated, and `flat` turns each case into one list.
    // A post is public unless `ispublic` is "0", and `islike` "1" adds the author's own like.
    // Filters that were not sent are stored as empty tags.
    const post: SandboxPost = {
      id: Math.max(...posts.map(({ id }) => id)) + 1,
      key: createKey(),
      uid,
      content: toHtml(content),
      pictures: [fields["image[]"] ?? []].flat().map((url) => ({ url })),
      // One millisecond in the past, because `/feed/getfeeds` returns only posts that are older than the request. Also
      // later than all other posts, so that the time is unique.
      at: Math.max(Date.now() - 1, ...posts.map(({ at }) => at + 1)),
      isPublic: fields.ispublic !== "0",
      tags: Object.fromEntries(feedFilters.map((filter) => [filter, toText(fields[filter])])),
      likes: new Set(fields.islike === "1" ? [uid] : []),
      comments: [],
    };
    posts.push(post);
    return { success: true, feedid: post.id, feedkey: post.key, feeddata: toFeedEntry(post, uid) };
  });

  app.post("/feed/like", (request) => toggleLike(...findPost(request)));

  app.post("/feed/comment", (request) => {
    const [post, { uid }] = findPost(request);
    const comment = toText(fieldsOf(request).comment);
    if (!comment) {
      throw new ErrorResponse({ message: "Comment is required" });
    }
    const key = createKey();
    post.comments.push({ key, uid, text: comment, at: Date.now(), likes: new Set() });
    // Returns all comments of the post, including those that others have added in the meantime.
    return { success: true, key, CommentCount: post.comments.length, Comments: commentsOf(post, uid) };
  });

  app.post("/feed/getcomments", (request) => {
    const [post, { uid }] = findPost(request);
    return { success: true, Comments: commentsOf(post, uid) };
  });

  app.post("/feed/likecomment", (request) => {
    const me = requireUser(request);
    const { commentkey } = fieldsOf(request);
    // The request names only the comment, so all posts that the agent can see are searched. A
    // comment on a hidden post gives the same 404 as an unknown key.
    const comment = sandbox.world.posts
      .filter((post) => canSee(post, me.uid))
      .flatMap(({ comments }) => comments)
      .find(({ key }) => key === commentkey);
    if (!comment) {
      throw new ErrorResponse({ message: "Comment not found" }, 404);
    }
    return toggleLike(comment, me);
  });
}
