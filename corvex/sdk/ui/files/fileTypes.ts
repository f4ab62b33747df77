/*
 * Maps a MIME type to a numeric file type by trying an ordered list of patterns until one matches.
 * The order carries meaning: "application/x-apple-diskimage" contains "image", so its archive
 * pattern has to come before the general image pattern, and plain text and CSV have to come before
 * the general text pattern, which yields the code type. A type that matches nothing, or an
 * undefined one, gives the unknown type.
 */
import { chatConstants } from "../../core/constants/chatConstants";

/**
 * These values are read once, when the module loads, and become the second half of each pair in
 * the table. A new file type needs its constant here and a pattern placed before any broader one
 * that would also match.
 */
const {
  MESSAGE_FILE_TYPE_UNKNOWN,
  MESSAGE_FILE_TYPE_IMAGE,
  MESSAGE_FILE_TYPE_AUDIO,
  MESSAGE_FILE_TYPE_VIDEO,
  MESSAGE_FILE_TYPE_EXCEL,
  MESSAGE_FILE_TYPE_WORD,
  MESSAGE_FILE_TYPE_POWERPOINT,
  MESSAGE_FILE_TYPE_PDF,
  MESSAGE_FILE_TYPE_TEXT,
  MESSAGE_FILE_TYPE_CODE,
  MESSAGE_FILE_TYPE_ARCHIVE,
} = chatConstants;

/** The file types by patterns for MIME types. The first pattern that matches counts. */
const fileTypes: readonly (readonly [mimeTypes: RegExp, fileType: number])[] = [
  [/^application\/x-apple-diskimage$/, MESSAGE_FILE_TYPE_ARCHIVE],
  [/image/, MESSAGE_FILE_TYPE_IMAGE],
  [/audio/, MESSAGE_FILE_TYPE_AUDIO],
  [/video/, MESSAGE_FILE_TYPE_VIDEO],
  [
    /^application\/vnd\.(ms-excel(\.(sheet|template|addin)\.macroEnabled\.12|\.sheet\.binary\.macroEnabled\.12)?|openxmlformats-officedocument\.spreadsheetml\.(sheet|template))$/,
    MESSAGE_FILE_TYPE_EXCEL,
  ],
  [
    /^application\/(msword|vnd\.ms-word\.(document|template)\.macroEnabled\.12|vnd\.openxmlformats-officedocument\.wordprocessingml\.(document|template))$/,
    MESSAGE_FILE_TYPE_WORD,
  ],
  [
    /^application\/vnd\.(ms-powerpoint(\.(addin|presentation|template|slideshow)\.macroEnabled\.12)?|openxmlformats-officedocument\.presentationml\.(presentation|template|slideshow))$/,
    MESSAGE_FILE_TYPE_POWERPOINT,
  ],
  [/^application\/pdf$/, MESSAGE_FILE_TYPE_PDF],
  [/^text\/(plain|csv)$/, MESSAGE_FILE_TYPE_TEXT],
  [/text/, MESSAGE_FILE_TYPE_CODE],
  [
    /^application\/(x-tar|gzip|x-7z-compressed|vnd\.android\.package-archive|x-rar-compressed|x-gtar|zip)$/,
    MESSAGE_FILE_TYPE_ARCHIVE,
  ],
];

/** Returns the MESSAGE_FILE_TYPE_ value of `chatConstants` for a MIME type. */
export const detectFileType = (mimeType = ""): number =>
  fileTypes.find(([mimeTypePattern]) => mimeTypePattern.test(mimeType))?.[1] ?? MESSAGE_FILE_TYPE_UNKNOWN;
