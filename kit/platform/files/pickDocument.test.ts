/*
 * Checks which size pickDocument returns: the reported one if it is positive, otherwise the one
 * measured by describeFile. Both sources are mocked.
 */
import { getDocumentAsync } from "expo-document-picker";
import { describeFile } from "./describeFile";
import { pickDocument } from "./pickDocument";

jest.mock("expo-document-picker", () => ({ getDocumentAsync: jest.fn() }));
jest.mock("./describeFile", () => ({ describeFile: jest.fn() }));

// Columns after the name: reported, measured and expected size. In the last row, 5 and 9 differ,
// which shows that a usable report wins.
test.each([
  ["no size", null, 9, 9],
  ["a size of 0", 0, 9, 9],
  ["a size of -1", -1, 9, 9],
  ["the size of an empty file", 0, 0, 0],
  ["its size", 5, 9, 5],
])(
  "a picked file has the right size if its source reports %s",
  async (_case, reportedSize, measuredSize, size) => {
    const file = { uri: "file:///a.txt", name: "a.txt", mimeType: "text/plain" };
    const assets = [{ ...file, size: reportedSize, lastModified: 0 }];
    jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets } as never);
    jest.mocked(describeFile).mockResolvedValue({ ...file, size: measuredSize });
    expect(await pickDocument()).toEqual({ ...file, size });
  },
);
