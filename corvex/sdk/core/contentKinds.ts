import { chatConstants } from "./constants/chatConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { notZero, number, oneOf, optional, type Rules, text, webAddress } from "./operations/rules";
import type { Body } from "./protocol";
import type { ChatMessageParts, ContentByKind, ContentKind } from "./records/chat";

interface Description<Content> {
  /** A MESSAGE_TYPE_ value of `chatConstants`. */
  type: number;
  /** The number of its packets to users; also of those from users and of entries in lists, unless they have another. */
  service: number;
  arrivingService?: number;
  listedService?: number;
  /** What its packets to users begin with, if not with `id` and `to`. */
  address?: (msgId: number, to: number) => object;
  /** The service says that it has such a message to a user. */
  isConfirmed?: true;
  /** Stands in groups where a file has its type. */
  groupType: number | null;
  /** The field that is never empty: in groups, nothing else tells what a message is. */
  key: keyof Body;
  read: (body: Body) => Content;
  write: (content: Content) => Partial<Body>;
  /** What its fields must be to go out. */
  rules: Rules;
}

const fileTypes = Object.entries(chatConstants)
  .filter(([name]) => name.startsWith("MESSAGE_FILE_TYPE_"))
  .map(([, type]) => type);

/**
 * Everything that users can write. Sending and receiving follow from here, and the screens do not compile until they
 * know each kind, too.
 */
export const contentKinds: { [Kind in ContentKind]: Description<ContentByKind[Kind]> } = {
  text: {
    type: chatConstants.MESSAGE_TYPE_TEXT,
    service: serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT,
    arrivingService: serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT,
    listedService: serviceTypes.MESSAGE_SERVER_WITH_USER_TYPE_TEXT,
    address: (msgId, to) => ({ msgId, to }),
    isConfirmed: true,
    groupType: null,
    key: "msg",
    read: ({ msg }) => msg,
    write: (msg) => ({ msg }),
    rules: {},
  },
  sticker: {
    type: chatConstants.MESSAGE_TYPE_STICKER,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER,
    groupType: 3,
    key: "imgName",
    read: ({ imgName: name, catId, url, width, height }) => ({ name, catId, url, width, height }),
    write: ({ name: imgName, catId, url, width, height }) => ({ imgName, catId, url, width, height }),
    rules: { name: text, catId: number, url: webAddress },
  },
  file: {
    type: chatConstants.MESSAGE_TYPE_FILE,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_FILE,
    groupType: null,
    key: "fileName",
    // The last message of a conversation has its type under another name.
    read: ({ fileName, fileLength, msgType, type = msgType, url, width, height, duration }) => ({
      name: fileName,
      length: fileLength,
      type,
      url,
      width,
      height,
      duration,
    }),
    write: ({ name, length, type, url, width, height, duration }) => ({
      fileName: name,
      fileLength: length,
      type,
      url,
      width,
      height,
      duration,
    }),
    rules: {
      name: text,
      length: number,
      type: oneOf(...fileTypes),
      url: webAddress,
      width: optional(notZero),
      height: optional(notZero),
      duration: optional(notZero),
    },
  },
  location: {
    type: chatConstants.MESSAGE_TYPE_LOCATION,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION,
    address: (id, to) => ({ type: 4, id, to }),
    groupType: 4,
    key: "addr",
    read: ({ addr: address, long: longitude, lat: latitude }) => ({ address, longitude, latitude }),
    write: ({ address: addr, longitude: long, latitude: lat }) => ({ addr, long, lat }),
    rules: { address: text, longitude: number, latitude: number },
  },
};

export const allContentKinds = Object.keys(contentKinds) as ContentKind[];

/** What kind a user's message is; undefined for group events and for what this version does not know. */
export const contentKindOf = ({ type }: { type: number }): ContentKind | undefined =>
  allContentKinds.find((kind) => contentKinds[kind].type === type);

/** The kind of what is to be sent. If there are several contents, the first counts. */
export const givenKind = (content: Partial<ContentByKind>) =>
  allContentKinds.find((kind) => content[kind]) as ContentKind;

/** What a packet or an entry of a list says, as messages have it. */
export const readContent = (kind: ContentKind, body: Body): { type: number } & ChatMessageParts => ({
  type: contentKinds[kind].type,
  [kind]: contentKinds[kind].read(body),
});
