import type { PickedFile } from "./pickedFile";

/**
 * Reads the name, type and size of a file. Rejects if the file cannot be read.
 *
 * @param mimeType the type from a file picker, if there is one
 */
export type DescribeFile = (uri: string, mimeType?: string) => Promise<PickedFile>;
