import type { CorvexValidationRule } from "../CorvexValidator";
import { chatConstants } from "../constants/chatConstants";

/** The check of one parameter, which also says what callers may hand in. */
export interface Rule<Value> extends Partial<Omit<CorvexValidationRule, "name" | "data">> {
  /** Only a type; nobody sets it. */
  value?: { type: Value };
}

// biome-ignore lint/suspicious/noExplicitAny: any kind of parameter
export type Rules = Record<string, Rule<any>>;

type ValueOf<SomeRule> = SomeRule extends Rule<infer Value> ? Value : never;
type OptionalName<SomeRules> = {
  [Name in keyof SomeRules]: undefined extends ValueOf<SomeRules[Name]> ? Name : never;
}[keyof SomeRules];

/** The parameters that pass the rules. */
export type ParamsOf<SomeRules> = {
  [Name in Exclude<keyof SomeRules, OptionalName<SomeRules>>]: ValueOf<SomeRules[Name]>;
} & { [Name in OptionalName<SomeRules>]?: ValueOf<SomeRules[Name]> };

export const text: Rule<string> = { dataType: "DATA_TYPE_STRING", required: true };
export const number: Rule<number> = { dataType: "DATA_TYPE_NUMBER", required: true };
export const flag: Rule<boolean> = { dataType: "DATA_TYPE_BOOLEAN", required: true };
export const phoneNumber: Rule<string> = { dataType: "DATA_TYPE_PHONE_NUMBER", required: true };
export const webAddress: Rule<string> = { dataType: "DATA_TYPE_URL", required: true };
/** Ids, pages and times are never 0. */
export const notZero: Rule<number> = { ...number, notEqual: 0 };

export const oneOf = (...values: number[]): Rule<number> => ({ ...number, in: values });
export const chatType = oneOf(chatConstants.CHAT_TYPE_USER, chatConstants.CHAT_TYPE_GROUP);
export const record = <Value extends object>(): Rule<Value> => ({
  dataType: "DATA_TYPE_OBJECT",
  required: true,
});
export const listOf = <Entry>(): Rule<Entry[]> => ({
  dataType: "DATA_TYPE_ARRAY",
  required: true,
  notEmpty: true,
});

export const optional = <Value>(rule: Rule<Value>) =>
  ({ ...rule, required: false }) as Rule<Value | undefined>;

/** May be anything; the operation takes it only when it can use it. */
export const unchecked = <Value>(): Rule<Value | undefined> => ({});

/** Rules together with the values that they judge, for the validator. */
export const applied = (rules: Rules, params: object): CorvexValidationRule[] =>
  Object.entries(rules).flatMap(([name, { dataType, ...rule }]) =>
    dataType ? [{ ...rule, dataType, name, data: (params as Record<string, unknown>)[name] }] : [],
  );

/** The fields of a part under the names by which messages speak of them, such as "sticker url". */
export const prefixed = (part: string, fields: object): object =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [`${part} ${name}`, value]));
