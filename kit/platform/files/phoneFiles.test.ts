/*
 * Runs the picture store and savePicture of phones against real files. The mock maps the File,
 * Directory and Paths of Expo to synchronous calls of Node, so that failures such as a missing
 * parent folder come from the disk itself. Both tests share one temporary document directory,
 * which is deleted at the end, and use different folders in it.
 */
import { Paths } from "expo-file-system";
import { createPictureStore } from "./pictureStore";
import { savePicture } from "./savePicture";

// Replaces the phone's file system with a temporary folder of this machine.
jest.mock("expo-file-system", () => {
  const fs = require("node:fs");
  const { basename, dirname, join } = require("node:path");
  class Entry {
    path: string;
    constructor(...parts: (string | Entry)[]) {
      this.path = join(
        ...parts.map((part) => (part instanceof Entry ? part.path : part.replace("file://", ""))),
      );
    }
    get name() {
      return basename(this.path);
    }
    get uri() {
      return `file://${this.path}`;
    }
    get exists() {
      return fs.existsSync(this.path);
    }
    get size() {
      return fs.statSync(this.path).size;
    }
  }
  class File extends Entry {
    write = (content: string | Uint8Array, options?: object) => fs.writeFileSync(this.path, content, options);
  }
  class Directory extends Entry {
    create = ({ intermediates = false, idempotent = false } = {}) => {
      // Without idempotent, an existing directory is an error, so the store must delete a leftover
      // folder before it creates it again.
      if (!this.exists) fs.mkdirSync(this.path, { recursive: intermediates });
      else if (!idempotent) throw new Error("The directory exists already");
    };
    delete = () => fs.rmSync(this.path, { recursive: true });
    list = () => fs.readdirSync(this.path).map((name: string) => new Entry(this, name));
    rename = (name: string) => fs.renameSync(this.path, join(dirname(this.path), name));
  }
  const document = new Directory(fs.mkdtempSync(join(require("node:os").tmpdir(), "kestrel-")));
  return { File, Directory, Paths: { document } };
});

afterAll(() => Paths.document.delete());

test("a folder of pictures is saved completely or not at all, and replaces the previous one", async () => {
  const store = createPictureStore("stickers");
  const save = (folder: string, ...names: string[]) =>
    store.save(folder, new Map(names.map((name) => [name, new Uint8Array(1)])));
  expect(await store.folders()).toEqual([]);
  await save("cats", "old.png");
  await save("cats", "2.png", "1.png");
  // The first picture is written before the second one fails for lack of its parent folder, so the
  // store has a partial folder to remove.
  await expect(save("dogs", "1.png", "missing folder/2.png")).rejects.toThrow();
  expect(await store.folders()).toEqual(["cats"]);
  expect((await store.pictures("cats")).map(({ name }) => name)).toEqual(["1.png", "2.png"]);
  await store.remove("cats");
  expect(await store.folders()).toEqual([]);
});

test("each sketch is decoded before it is saved", async () => {
  // The second picture finds the folder already there, which must not fail.
  for (const name of ["1.png", "2.png"]) {
    const picture = await savePicture(btoa("content"), "sketches", name);
    // The size is that of the 7 decoded bytes, not of the 12 Base64 characters.
    expect(picture).toMatchObject({ mimeType: "image/png", name, size: "content".length });
  }
});
