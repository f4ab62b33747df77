import type { PickedFile } from "./pickedFile";

/**
 * What the device knows about a file; rejects when it cannot be read.
 *
 * @param mimeType what a picker has told about it
 */
export type DescribeFile = (uri: string, mimeType?: string) => Promise<PickedFile>;
