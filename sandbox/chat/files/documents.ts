/** Creates the sample documents in chats: office files and PDFs. */
import { deflateSync } from "node:zlib";
import { Resvg } from "@resvg/resvg-js";
import { strToU8, zipSync } from "fflate";
import { fontOptions } from "../../media/draw";

/**
 * Office Open XML parts are separate XML files inside the ZIP, so each part below begins with its
 * own copy of this declaration.
 */
const xmlDeclaration = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const schemasUrl = "http://schemas.openxmlformats.org";
const relationshipsUrl = `${schemasUrl}/officeDocument/2006/relationships`;

/**
 * Turns each key into an entry path and each value into its UTF-8 bytes. The fixed `mtime` keeps
 * the time of creation out of the archive.
 */
function createZip(files: Record<string, string>): Buffer {
  const entries = Object.entries(files).map(([name, content]) => [name, strToU8(content)] as const);
  return Buffer.from(zipSync(Object.fromEntries(entries), { mtime: "2024-01-01" }));
}

/**
 * Creates an Office Open XML file from its parts. Adds the two files that all formats need: the content types and the
 * reference to the main part.
 */
function createOfficeFile(mainPart: string, type: string, parts: Record<string, string>): Buffer {
  // The parts are spread last, so a part with the path of one of these two files would replace it.
  // Relationship ids count per `.rels` file, which is why `r1` here does not collide with the `r1`
  // of a workbook.
  return createZip({
    "[Content_Types].xml": `${xmlDeclaration}<Types xmlns="${schemasUrl}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/${mainPart}" ContentType="application/vnd.openxmlformats-officedocument.${type}.main+xml"/></Types>`,
    "_rels/.rels": `${xmlDeclaration}<Relationships xmlns="${schemasUrl}/package/2006/relationships"><Relationship Id="r1" Type="${relationshipsUrl}/officeDocument" Target="${mainPart}"/></Relationships>`,
    ...parts,
  });
}

export function createSpreadsheet(rows: (string | number)[][]): Buffer {
  // Numbers become plain value cells and stay numeric. Strings are stored inline, so the file
  // needs no shared string table. They go into the XML unchanged and must already be valid XML
  // text.
  const cells = (row: (string | number)[]) =>
    row
      .map((value) =>
        typeof value === "number"
          ? `<c><v>${value}</v></c>`
          : `<c t="inlineStr"><is><t>${value}</t></is></c>`,
      )
      .join("");
  // Rows and cells carry no references such as A1, so their order alone sets their position: the
  // first inner array is row 1.
  const lines = rows.map((row) => `<row>${cells(row)}</row>`).join("");
  return createOfficeFile("xl/workbook.xml", "spreadsheetml.sheet", {
    "xl/workbook.xml": `${xmlDeclaration}<workbook xmlns="${schemasUrl}/spreadsheetml/2006/main" xmlns:r="${relationshipsUrl}"><sheets><sheet name="Trang 1" sheetId="1" r:id="r1"/></sheets></workbook>`,
    "xl/_rels/workbook.xml.rels": `${xmlDeclaration}<Relationships xmlns="${schemasUrl}/package/2006/relationships"><Relationship Id="r1" Type="${relationshipsUrl}/worksheet" Target="sheet.xml"/></Relationships>`,
    "xl/sheet.xml": `${xmlDeclaration}<worksheet xmlns="${schemasUrl}/spreadsheetml/2006/main"><sheetData>${lines}</sheetData></worksheet>`,
  });
}

export function createWordDocument(paragraphs: string[]): Buffer {
  // Each entry becomes a paragraph of its own with a single run, so three strings give three
  // paragraphs.
  const text = paragraphs.map((line) => `<w:p><w:r><w:t>${line}</w:t></w:r></w:p>`).join("");
  return createOfficeFile("word/document.xml", "wordprocessingml.document", {
    "word/document.xml": `${xmlDeclaration}<w:document xmlns:w="${schemasUrl}/wordprocessingml/2006/main"><w:body>${text}</w:body></w:document>`,
  });
}

export const createArchive = (files: Record<string, string>) => createZip(files);

/** Creates a PDF with one page. The text is an image, so that the file needs no fonts. */
export function createPdf(title: string, lines: string[]): Buffer {
  // Baselines are 34 units apart: 190, 224, 258 and so on. Lines are not wrapped, and the
  // twentieth, at 836, is the last above the page bottom at 842.
  const text = lines.map(
    (line, index) => `<text x="60" y="${190 + index * 34}" font-size="19">${line}</text>`,
  );
  const page = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 595 842"><rect width="595" height="842" fill="#FFF"/><rect x="60" y="60" width="60" height="8" fill="#F00"/><g font-family="Manrope" font-weight="500"><text x="60" y="120" font-size="30" font-weight="800">${title}</text>${text.join("")}</g></svg>`;
  // Twice the width of the view box, so the page is rendered at 1190 by 1684 pixels.
  const { pixels, width, height } = new Resvg(page, {
    fitTo: { mode: "width", value: 1190 },
    font: fontOptions,
  }).render();
  const rgb = Buffer.alloc(width * height * 3);
  for (let pixel = 0; pixel < width * height; pixel += 1) {
    // Copies red, green and blue and skips alpha, as DeviceRGB takes three bytes per pixel. Pixel
    // 2 moves from bytes 8-10 to bytes 6-8. The white rectangle behind the page makes alpha
    // irrelevant.
    pixels.copy(rgb, pixel * 3, pixel * 4, pixel * 4 + 3);
  }
  // `deflateSync` writes the zlib format, which the filter FlateDecode expects.
  const picture = deflateSync(rgb);
  // An image fills a square of one unit, so the matrix stretches it to the page size. `/P` must
  // match the name in the page's resources.
  const drawing = "q 595 0 0 842 0 0 cm /P Do Q";
  // The position in this array is the object number: the first entry is object 1. References such
  // as `3 0 R` depend on this order.
  const objects: (string | Buffer)[][] = [
    ["<</Type/Catalog/Pages 2 0 R>>"],
    ["<</Type/Pages/Kids[3 0 R]/Count 1>>"],
    ["<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</XObject<</P 4 0 R>>>>/Contents 5 0 R>>"],
    [
      `<</Type/XObject/Subtype/Image/Width ${width}/Height ${height}/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/FlateDecode/Length ${picture.length}>>stream\n`,
      picture,
      "\nendstream",
    ],
    [`<</Length ${drawing.length}>>stream\n${drawing}\nendstream`],
  ];
  let file = Buffer.from("%PDF-1.4\n");
  const offsets = objects.map((parts, index) => {
    // Taken before the object is appended, and in bytes because `file` is a buffer. The first
    // object starts at 9, right after the header line.
    const offset = file.length;
    const content = [`${index + 1} 0 obj\n`, ...parts, "\nendobj\n"].map((part) => Buffer.from(part));
    file = Buffer.concat([file, ...content]);
    // An entry of the cross-reference table must be exactly 20 bytes long, including the space
    // before the line break.
    return `${String(offset).padStart(10, "0")} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join("")}`;
  // The table follows the objects directly, so the length of `file` is the offset of `xref`, which
  // `startxref` has to give.
  const end = `trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.concat([file, Buffer.from(table + end)]);
}
