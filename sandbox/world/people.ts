const surnames = "Nguyễn Trần Lê Phạm Hoàng Huỳnh Phan Vũ Võ Đặng Bùi Đỗ Hồ Ngô Dương Lý".split(" ");

const womensNames =
  "Thu Hà,Ngọc Ánh,Kim Chi,Thùy Dung,Mỹ Duyên,Hồng Gấm,Diễm Hằng,Bích Hạnh,Thanh Hiền,Minh Hương,Phương Lan,Bảo Ngân,Tuyết Nhung,Như Quỳnh,Hoài Thương,Cẩm Tú,Ánh Tuyết,Hải Vân,Khánh Vy".split(
    ",",
  );

const mensNames =
  "Quốc Anh,Gia Bảo,Văn Cường,Tiến Dũng,Hải Đăng,Trường Giang,Đức Hải,Trung Hiếu,Quang Huy,Đăng Khoa,Tuấn Kiệt,Thành Long,Hữu Nghĩa,Hoàng Phúc,Minh Sơn,Chí Thiện,Anh Tuấn,Quốc Việt".split(
    ",",
  );

/** A random generator with a seed, so that the sample data is the same after every reset. */
export function createRandom(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  const between = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  const pick = <T>(items: readonly T[]): T => {
    const item = items[between(0, items.length - 1)];
    if (item === undefined) {
      throw new Error("Nothing to pick from");
    }
    return item;
  };
  const fullname = (isWoman: boolean) => `${pick(surnames)} ${pick(isWoman ? womensNames : mensNames)}`;
  return { between, pick, fullname };
}

export type Random = ReturnType<typeof createRandom>;

/** Returns a number that begins with 012. No operator assigns these, so no real person can be called by accident. */
export function createSamplePhone(serial: number, lastDigit: number): string {
  return `012${String(serial).padStart(6, "0")}${lastDigit}`;
}

/**
 * The last digits of the sample phone numbers. They decide how a contact reacts to a call: 1 is busy, 2 does
 * not answer, 3 hangs up after a few seconds, 4 answers after 30 seconds, and all others answer soon.
 */
export const lastDigits = [5, 8, 0, 2, 7, 6, 9, 1, 5, 0, 6, 3, 8, 7, 9, 2, 5, 6, 0, 4, 8, 7];
