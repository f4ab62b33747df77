import type { LinearGradientProps } from "expo-linear-gradient";
import type {
  ImageStyle,
  StatusBarProps,
  SwitchProps,
  TextInputProps,
  TextStyle,
  ViewStyle,
} from "react-native";

type Style = ViewStyle | TextStyle | ImageStyle;
type Entry = Style | TextInputProps | SwitchProps | StatusBarProps | LinearGradientProps;
/** The styles of a form, a card, a header and so on. Each key is the last part of a full style name. */
type Look = Readonly<Record<string, Entry>>;

type IsLook<Value> = keyof Value extends never ? false : keyof Value extends Uppercase<string> ? true : false;

/** A union of pairs: each full name with its entry. */
type NamedEntries<Table> = {
  [Name in keyof Table & string]: IsLook<Table[Name]> extends true
    ? {
        [Element in keyof Table[Name] & string]: [`${Name}_${Element}`, Table[Name][Element]];
      }[keyof Table[Name] & string]
    : [Name, Table[Name]];
}[keyof Table & string];

type Writable<Value> = { -readonly [Key in keyof Value]: Value[Key] };

const isLook = (value: Entry | Look): value is Look =>
  Object.keys(value).some((key) => key === key.toUpperCase());

/**
 * Creates a table of styles. Each entry is type-checked and keeps its exact type, so that a missing name is a compile
 * error. A look is replaced by its elements: `DESK_TICKET: { TITLE_TEXT_STYLE: … }` becomes
 * `DESK_TICKET_TITLE_TEXT_STYLE`.
 */
export const styleTable = <const Table extends Record<string, Entry | Look>>(table: Table) =>
  Object.fromEntries(
    Object.entries(table).flatMap(([name, value]) =>
      isLook(value)
        ? Object.entries(value).map(([element, entry]) => [`${name}_${element}`, entry])
        : [[name, value]],
    ),
  ) as { [Pair in NamedEntries<Table> as Pair[0]]: Writable<Pair[1]> };

/** The prefixes of all styles that end in `Element`. Widgets with several styles take such a prefix as `look`. */
export type NameIn<
  Table,
  Element extends string,
  Name = keyof Table,
> = Name extends `${infer Look}_${Element}` ? Look : never;
