/** SVG drawings for the photos and sketches in the sample chats. */

interface Scene {
  /**
   * Width and height also define the coordinate system of `drawing`. A change here without new
   * coordinates crops the picture or leaves an empty margin.
   */
  width: number;
  height: number;
  /** The size of the PNG file in bytes. */
  length: number;
  /**
   * SVG elements without the root element, which `drawScene` adds. Later elements cover earlier
   * ones, so a background has to come first.
   */
  drawing: string;
}

/**
 * The curve starts at y = 330, just above the cup, and ends at y = 200 with the same x. The calls
 * with 540 and 660 place two wisps evenly around the middle of the cup at 600.
 */
const steam = (x: number) =>
  `<path d="M${x} 330c-30-50 30-70 0-130" fill="none" stroke="#FFF" stroke-width="14" stroke-linecap="round" opacity=".7"/>`;

/**
 * `x` and `y` are the top left corner. The wall is 900 high whatever `y` is, and the street, drawn
 * after the buildings, covers its lower end.
 */
const building = (x: number, y: number, width: number, colour: string) => {
  // Three columns by six rows. The lowest windows end 420 below the roof, so even the building at
  // y = 500 shows them all above the street at 1010.
  const windows = Array.from({ length: 18 }, (_, index) => {
    // Counts row by row: index 7 is column 1 in row 2.
    const [column, row] = [index % 3, Math.floor(index / 3)];
    // Lights three of every five windows in a fixed pattern, shifted by the remainder of `x`
    // divided by 5. For x = 40, the indexes 0, 1 and 3 are lit, and 2 and 4 are dark. Random
    // values would change the size of the PNG, which has to agree with `length`.
    const isLit = (index * 7 + x) % 5 < 3;
    // Spacing and window width grow with the building. At a width of 230, the windows are 46 wide
    // and start about 67 apart, the first one 18 from the left edge.
    return `<rect x="${x + 18 + column * ((width - 30) / 3)}" y="${y + 30 + row * 70}" width="${width / 5}" height="40" fill="${isLit ? "#FFE08A" : "#26324A"}"/>`;
  });
  // The wall comes before the windows, which it would otherwise hide.
  return `<rect x="${x}" y="${y}" width="${width}" height="900" fill="${colour}"/>${windows.join("")}`;
};

/**
 * SVG counts y downwards, so the top is 600 minus the height: a bar of 190 starts at 410. All bars
 * stand on y = 600, where the chart draws its axis, and that number has to change in both places.
 */
const bar = (x: number, height: number, colour: string) =>
  `<rect x="${x}" y="${600 - height}" width="90" height="${height}" rx="10" fill="${colour}"/>`;

/**
 * The keys become the names of the PNG files. Any edit to a drawing can change the size of its
 * file, and then `length` needs the new value.
 */
export const scenes: Record<string, Scene> = {
  "ca-phe-sang": {
    width: 1200,
    height: 900,
    length: 19_959,
    drawing: `<rect width="1200" height="900" fill="#C98F5E"/><path d="M0 560h1200v340H0Z" fill="#8A5A35"/><ellipse cx="600" cy="740" rx="330" ry="70" fill="#F7F1E8"/><path d="M400 400h400v170a170 150 0 0 1-170 150h-60a170 150 0 0 1-170-150Z" fill="#FFF"/><ellipse cx="600" cy="402" rx="200" ry="38" fill="#4A2C17"/><path d="M800 450h40a60 60 0 0 1 0 130h-50" fill="none" stroke="#FFF" stroke-width="34"/>${steam(540)}${steam(660)}`,
  },
  "doi-thong": {
    width: 1600,
    height: 900,
    length: 34_507,
    drawing:
      '<rect width="1600" height="900" fill="#BFE0F2"/><circle cx="1240" cy="220" r="90" fill="#FFE9A8"/><path d="M0 620q300-260 620-60t560-120 420 120v340H0Z" fill="#7FB99A"/><path d="M0 740q380-180 820-20t780-60v240H0Z" fill="#4C8F6E"/><path d="m220 760 60-210 60 210Zm180 40 52-180 52 180Zm700-30 64-220 64 220Zm190 60 50-170 50 170Z" fill="#27593F"/>',
  },
  "bang-doanh-so": {
    width: 1000,
    height: 750,
    length: 17_866,
    drawing: `<rect width="1000" height="750" fill="#5B6472"/><rect x="60" y="50" width="880" height="600" rx="14" fill="#FFF"/><path d="M120 600h760" stroke="#333" stroke-width="8"/>${bar(170, 190, "#3588E9")}${bar(310, 260, "#3588E9")}${bar(450, 230, "#3588E9")}${bar(590, 360, "#F2784B")}${bar(730, 430, "#4DB3A2")}<path d="m200 370 160-70 130 30 150-120 140-80" fill="none" stroke="#F00" stroke-width="10" stroke-linejoin="round"/>`,
  },
  "pho-dem": {
    width: 900,
    height: 1200,
    length: 20_299,
    drawing: `<rect width="900" height="1200" fill="#1B2440"/><circle cx="690" cy="190" r="70" fill="#F5EFD0"/>${building(40, 420, 230, "#34415F")}${building(300, 300, 260, "#3F4F73")}${building(600, 500, 250, "#2D3954")}<path d="M0 1010h900v190H0Z" fill="#10162A"/><path d="M60 1110h120m120 0h120m120 0h120m120 0h60" stroke="#F3C200" stroke-width="12"/>`,
  },
  "com-trua": {
    width: 1080,
    height: 1080,
    length: 43_175,
    drawing:
      '<rect width="1080" height="1080" fill="#F3C200"/><circle cx="540" cy="540" r="400" fill="#FFF"/><circle cx="540" cy="540" r="330" fill="#EEF1F5"/><path d="M330 420a210 160 0 0 1 330-60l-60 220-230 30Z" fill="#FFF"/><ellipse cx="660" cy="640" rx="170" ry="110" fill="#B4552D" transform="rotate(-25 660 640)"/><circle cx="420" cy="690" r="90" fill="#FFF"/><circle cx="420" cy="690" r="42" fill="#F5A623"/><path d="M640 330q90 20 90 130-90-20-90-130Zm-60 40q-10 100 80 130 10-100-80-130Z" fill="#4C8F6E"/>',
  },
  "ban-lam-viec": {
    width: 1280,
    height: 720,
    length: 15_650,
    drawing:
      '<rect width="1280" height="720" fill="#E8DCCB"/><rect y="470" width="1280" height="250" fill="#A87B51"/><rect x="350" y="130" width="520" height="320" rx="18" fill="#333"/><rect x="372" y="152" width="476" height="276" fill="#F7F7F7"/><path d="M400 190h240M400 230h330M400 270h200" stroke="#94A0B2" stroke-width="16"/><rect x="290" y="450" width="640" height="26" rx="13" fill="#555"/><path d="M1010 420a70 70 0 0 1 140 0" fill="none" stroke="#000" stroke-width="20"/><rect x="990" y="400" width="44" height="80" rx="20" fill="#F00"/><rect x="1126" y="400" width="44" height="80" rx="20" fill="#F00"/><path d="M120 470V330" stroke="#4C8F6E" stroke-width="12"/><path d="M120 380q-80-10-70-90 80 10 70 90Zm0-30q70-20 60-100-70 20-60 100Z" fill="#4C8F6E"/><path d="M70 470h100l-14 90H84Z" fill="#F2784B"/>',
  },
};

/** Freehand lines on a transparent background, like the sketches that agents send. */
export const sketches: Record<string, Scene> = {
  "cam-on": {
    width: 720,
    height: 720,
    length: 21_640,
    drawing:
      '<g fill="none" stroke="#F00" stroke-width="16" stroke-linecap="round" stroke-linejoin="round"><path d="M360 600C170 470 90 370 96 262c4-78 66-130 136-122 56 6 100 46 128 104 30-62 78-100 136-104 72-4 128 52 130 126 2 104-84 204-266 334Z"/><path d="M250 330l6 44M452 326l-4 46M262 436c56 52 140 50 190-4" stroke="#000"/></g>',
  },
  "duong-di": {
    width: 720,
    height: 960,
    length: 21_438,
    drawing:
      '<g fill="none" stroke="#3588E9" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"><path d="M130 860c20-160 60-220 190-236s190-60 176-180-120-120-136-212 60-140 180-152"/><path d="m486 36 60 44-50 60"/><circle cx="130" cy="870" r="26"/><path d="M60 560h150v-90l-74-66-76 66Z" stroke="#000"/></g>',
  },
};

/**
 * The view box equals the scene's size, so one unit is one pixel when the picture is rendered at
 * `width`, as in `samples.ts`. No background is added, which keeps the sketches transparent.
 */
export const drawScene = ({ width, height, drawing }: Scene) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${drawing}</svg>`;
