/** The password of every account below. */
export const accountPassword = "kestrel";

/** The accounts to log in with. `shows` describes what each one demonstrates, such as a rejected application. */
export const accounts = [
  {
    uid: 1001,
    username: "linh",
    fullname: "Trần Thùy Linh",
    shows: "verified: jobs, contacts, money, leads a team",
  },
  { uid: 1002, username: "nam", fullname: "Phạm Hoài Nam", shows: "verified: in Linh's team, with a popup" },
  { uid: 1003, username: "thao", fullname: "Lê Thu Thảo", shows: "has not applied yet" },
  { uid: 1004, username: "quang", fullname: "Đỗ Minh Quang", shows: "application waits for its review" },
  { uid: 1005, username: "hoa", fullname: "Vũ Thanh Hoa", shows: "application rejected" },
  { uid: 1006, username: "duc", fullname: "Ngô Trung Đức", shows: "works for a partner, sees no money" },
  { uid: 1007, username: "yen", fullname: "Hồ Hải Yến", shows: "works for a partner, never applied" },
  { uid: 1008, username: "khoi", fullname: "Bùi Đăng Khôi", shows: "verified, must still choose a password" },
  { uid: 1009, username: "my", fullname: "Đặng Trà My", shows: "verified, has no SIP line" },
  { uid: 1010, username: "tam", fullname: "Phan Minh Tâm", shows: "verified, profile answers missing" },
  { uid: 1011, username: "huong", fullname: "Mai Thu Hương", shows: "verified: can found a team" },
] as const;

/**
 * The union of the usernames in the list, from "linh" to "huong". Indexing with `number` gives the
 * type of any entry, and `as const` keeps each username as a literal; without it, this type would
 * be plain `string` and accept any text. A new account extends the union by itself, and once an
 * account is removed, code that still uses its name as this type no longer compiles.
 */
export type AccountName = (typeof accounts)[number]["username"];
