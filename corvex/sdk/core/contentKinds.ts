import { chatConstants } from "./constants/chatConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { notZero, number, oneOf, optional, type Rules, text, webUrl } from "./operations/rules";
import type { Body } from "./protocol";
import type { ChatMessageParts, ContentByKind, ContentKind } from "./records/chat";

interface ContentDescription<Content> {
  /** A MESSAGE_TYPE_ value of `chatConstants`. */
  type: number;
  /**
   * The service number of packets that send this content to a user. Received packets and list entries have the same
   * number, unless `incomingService` or `listedService` is set.
   */
  service: number;
  incomingService?: number;
  listedService?: number;
  /** Creates the fields before the content in packets to users. Without it, these fields are `id` and `to`. */
  writeHeader?: (msgId: number, to: number) => object;
  /** In chats between two users, the server acknowledges messages of this kind. */
  isAcknowledged?: true;
  /**
   * The field `type` of packets to groups. null for texts, whose packets have no `type`, and for files, whose `type` is
   * the file type. Another value must differ from all file types. Otherwise, the list of conversations shows the text for
   * this kind instead of the one for files of that type.
   */
  groupType: number | null;
  /**
   * A field that is never empty. Messages in groups do not contain their kind, so the field that has a value
   * identifies it.
   */
  identifyingField: keyof Body;
  read: (body: Body) => Content;
  write: (content: Content) => Partial<Body>;
  /** Checks of the content before it is sent. */
  rules: Rules;
}

const fileTypes = Object.entries(chatConstants)
  .filter(([name]) => name.startsWith("MESSAGE_FILE_TYPE_"))
  .map(([, type]) => type);

/**
 * All kinds of content that users can send. Sending and receiving are based on this table. Each kind that is added
 * here causes type errors in the user interface until it is handled there.
 */
export const contentKinds: { [Kind in ContentKind]: ContentDescription<ContentByKind[Kind]> } = {
  text: {
    type: chatConstants.MESSAGE_TYPE_TEXT,
    service: serviceTypes.MESSAGE_NEW_WITH_USER_TYPE_TEXT,
    incomingService: serviceTypes.MESSAGE_HAS_NEW_WITH_USER_TYPE_TEXT,
    listedService: serviceTypes.MESSAGE_SERVER_WITH_USER_TYPE_TEXT,
    writeHeader: (msgId, to) => ({ msgId, to }),
    isAcknowledged: true,
    groupType: null,
    identifyingField: "msg",
    read: ({ msg }) => msg,
    write: (msg) => ({ msg }),
    rules: {},
  },
  sticker: {
    type: chatConstants.MESSAGE_TYPE_STICKER,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_STICKER,
    groupType: 3,
    identifyingField: "imgName",
    read: ({ imgName: name, catId, url, width, height }) => ({ name, catId, url, width, height }),
    write: ({ name: imgName, catId, url, width, height }) => ({ imgName, catId, url, width, height }),
    rules: { name: text, catId: number, url: webUrl },
  },
  file: {
    type: chatConstants.MESSAGE_TYPE_FILE,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_FILE,
    groupType: null,
    identifyingField: "fileName",
    // In the last message of a conversation, the file type is in `msgType`.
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
      url: webUrl,
      width: optional(notZero),
      height: optional(notZero),
      duration: optional(notZero),
    },
  },
  location: {
    type: chatConstants.MESSAGE_TYPE_LOCATION,
    service: serviceTypes.MESSAGE_WITH_USER_TYPE_LOCATION,
    writeHeader: (id, to) => ({ type: 4, id, to }),
    groupType: 4,
    identifyingField: "addr",
    read: ({ addr: address, long: longitude, lat: latitude }) => ({ address, longitude, latitude }),
    write: ({ address: addr, longitude: long, latitude: lat }) => ({ addr, long, lat }),
    rules: { address: text, longitude: number, latitude: number },
  },
};

export const allContentKinds = Object.keys(contentKinds) as ContentKind[];

/** Returns undefined for changes of groups and for types that this version does not support. */
export const contentKindOf = ({ type }: { type: number }): ContentKind | undefined =>
  allContentKinds.find((kind) => contentKinds[kind].type === type);

/** The kind of a message to be sent. If it has several contents, the first kind in `contentKinds` counts. */
export const firstContentKind = (content: Partial<ContentByKind>) =>
  allContentKinds.find((kind) => content[kind]) as ContentKind;

/** Reads the content of a packet or list entry into the fields of a message. */
export const readContent = (kind: ContentKind, body: Body): { type: number } & ChatMessageParts => ({
  type: contentKinds[kind].type,
  [kind]: contentKinds[kind].read(body),
});
