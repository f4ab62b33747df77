import { type NameIn, styleTable } from "./styleTable";

/**
 * The uppercase keys make this a look. `{ flex: 1 }` and `{}` have no such key, so they stay
 * single entries.
 */
const ticket = { TITLE_TEXT_STYLE: { color: "#000" }, NOTE_BLOCK_STYLE: {} } as const;
const table = styleTable({
  DESK_BLOCK_STYLE: { flex: 1 },
  DESK_EMPTY_STYLE: {},
  DESK_OPEN_TICKET: ticket,
  DESK_CLOSED_TICKET: { ...ticket, TITLE_TEXT_STYLE: { color: "#333" } },
});

test("each name with a look gets all its elements, and an override changes one element of one name", () => {
  expect(table).toEqual({
    DESK_BLOCK_STYLE: { flex: 1 },
    DESK_EMPTY_STYLE: {},
    DESK_OPEN_TICKET_TITLE_TEXT_STYLE: { color: "#000" },
    DESK_OPEN_TICKET_NOTE_BLOCK_STYLE: {},
    DESK_CLOSED_TICKET_TITLE_TEXT_STYLE: { color: "#333" },
    DESK_CLOSED_TICKET_NOTE_BLOCK_STYLE: {},
  });
});

test("the types contain every full name, and the names that have a given element", () => {
  // For "DESK" the table has no entry, so reading `color` of undefined throws.
  const colorOf = (look: NameIn<typeof table, "TITLE_TEXT_STYLE">) => table[`${look}_TITLE_TEXT_STYLE`].color;

  expect(colorOf("DESK_CLOSED_TICKET")).toBe("#333");
  // @ts-expect-error: DESK has no such element
  expect(() => colorOf("DESK")).toThrow();
  // @ts-expect-error: there is no such style
  expect(table.DESK_OPEN_TICKET_NAME_TEXT_STYLE).toBeUndefined();
});
