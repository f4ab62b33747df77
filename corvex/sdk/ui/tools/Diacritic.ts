/**
 * Plain letters, each with the special letters that it replaces. This table contains the letters that Unicode
 * normalization does not decompose: ligatures, and letters with strokes or hooks.
 */
const specialLetters: Readonly<Record<string, string>> = {
  A: "ȺⱯ",
  AA: "Ꜳ",
  AE: "ÆǼǢ",
  AO: "Ꜵ",
  AU: "Ꜷ",
  AV: "ꜸꜺ",
  AY: "Ꜽ",
  B: "ɃƂƁ",
  C: "ƇȻꜾ",
  D: "ĐƋƊƉꝹ",
  DZ: "ǱǄ",
  Dz: "ǲǅ",
  E: "ƐƎ",
  F: "ƑꝻ",
  G: "ǤƓꞠꝽꝾ",
  H: "ĦⱧⱵꞍ",
  I: "Ɨ",
  J: "Ɉ",
  K: "ƘⱩꝀꝂꝄꞢ",
  L: "ĿŁȽⱢⱠꝈꝆꞀ",
  LJ: "Ǉ",
  Lj: "ǈ",
  M: "ⱮƜ",
  N: "ȠƝꞐꞤ",
  NJ: "Ǌ",
  Nj: "ǋ",
  O: "ØǾƆƟꝊꝌ",
  OI: "Ƣ",
  OO: "Ꝏ",
  OU: "Ȣ",
  P: "ƤⱣꝐꝒꝔ",
  Q: "ꝖꝘɊ",
  R: "ɌⱤꝚꞦꞂ",
  S: "ẞⱾꞨꞄ",
  T: "ŦƬƮȾꞆ",
  TZ: "Ꜩ",
  U: "Ʉ",
  V: "ƲꝞɅ",
  VY: "Ꝡ",
  W: "Ⱳ",
  Y: "ƳɎỾ",
  Z: "ƵȤⱿⱫꝢ",
  a: "ẚⱥɐ",
  aa: "ꜳ",
  ae: "æǽǣ",
  ao: "ꜵ",
  au: "ꜷ",
  av: "ꜹꜻ",
  ay: "ꜽ",
  b: "ƀƃɓ",
  c: "ƈȼꜿↄ",
  d: "đƌɖɗꝺ",
  dz: "ǳǆ",
  e: "ɇɛǝ",
  f: "ƒꝼ",
  g: "ǥɠꞡᵹꝿ",
  h: "ħⱨⱶɥ",
  hv: "ƕ",
  i: "ɨı",
  j: "ɉ",
  k: "ƙⱪꝁꝃꝅꞣ",
  l: "ŀłƚɫⱡꝉꞁꝇ",
  lj: "ǉ",
  m: "ɱɯ",
  n: "ƞɲŉꞑꞥ",
  nj: "ǌ",
  o: "øǿɔꝋꝍɵ",
  oi: "ƣ",
  ou: "ȣ",
  oo: "ꝏ",
  p: "ƥᵽꝑꝓꝕ",
  q: "ɋꝗꝙ",
  r: "ɍɽꝛꞧꞃ",
  s: "ßȿꞩꞅẛſ",
  t: "ŧƭʈⱦꞇ",
  tz: "ꜩ",
  u: "ʉ",
  v: "ʋꝟʌ",
  vy: "ꝡ",
  w: "ⱳ",
  y: "ƴɏỿ",
  z: "ƶȥɀⱬꝣ",
};

const specialLetterBases = new Map(
  Object.entries(specialLetters).flatMap(([base, letters]) => [...letters].map((letter) => [letter, base])),
);

/** Latin letters with diacritics. Unicode normalization decomposes them into the base letter and its marks. */
const accentedLetter = /[\u00C0-\u024F\u1E00-\u1EFF]/;
/** Circled and full-width letters. */
const circledOrWideLetter = /[\u24B6-\u24E9\uFF21-\uFF3A\uFF41-\uFF5A]/;

function baseOf(letter: string): string {
  const variant = specialLetterBases.get(letter);
  if (variant) return variant;
  if (circledOrWideLetter.test(letter)) return letter.normalize("NFKD");
  if (!accentedLetter.test(letter)) return letter;
  const [base = letter] = letter.normalize("NFD");
  return /[A-Za-z]/.test(base) ? base : letter;
}

/** Removes diacritics, so that a search without accents also finds names with accents. */
export class Diacritic {
  /** "Tiếng Việt" becomes "Tieng Viet". */
  readonly clear = (text: string): string => Array.from(text, baseOf).join("");

  /** Returns the search key of one or more names for `matches`: in lower case and without diacritics. */
  readonly searchKey = (...names: (string | undefined)[]): string =>
    names.map((name) => this.clear(name ?? "").toLowerCase()).join(" ");

  /**
   * Whether the search key contains at least one word of the search text. If the search text is empty or ends with a
   * space, every key matches, because an empty word is contained in every key.
   */
  readonly matches = (key: string, searchText: string): boolean =>
    this.searchKey(searchText)
      .split(" ")
      .some((word) => key.includes(word));
}
