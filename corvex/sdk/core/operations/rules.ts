import type { CorvexValidationRule } from "../CorvexValidator";
import { chatConstants } from "../constants/chatConstants";

/** The check of one parameter. `Value` is the type that callers may pass. */
export interface Rule<Value> extends Partial<Omit<CorvexValidationRule, "name" | "data">> {
  /** Only for type inference, never set. */
  value?: { type: Value };
}

// biome-ignore lint/suspicious/noExplicitAny: any kind of parameter
export type Rules = Record<string, Rule<any>>;

type ValueOf<SomeRule> = SomeRule extends Rule<infer Value> ? Value : never;
type OptionalName<SomeRules> = {
  [Name in keyof SomeRules]: undefined extends ValueOf<SomeRules[Name]> ? Name : never;
}[keyof SomeRules];

/** The type of an operation's parameters, derived from its rules. */
export type ParamsOf<SomeRules> = {
  [Name in Exclude<keyof SomeRules, OptionalName<SomeRules>>]: ValueOf<SomeRules[Name]>;
} & { [Name in OptionalName<SomeRules>]?: ValueOf<SomeRules[Name]> };

export const text: Rule<string> = { dataType: "DATA_TYPE_STRING", required: true };
export const number: Rule<number> = { dataType: "DATA_TYPE_NUMBER", required: true };
export const flag: Rule<boolean> = { dataType: "DATA_TYPE_BOOLEAN", required: true };
export const phoneNumber: Rule<string> = { dataType: "DATA_TYPE_PHONE_NUMBER", required: true };
export const webUrl: Rule<string> = { dataType: "DATA_TYPE_URL", required: true };
/** For ids, page numbers and times, which are never 0. */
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

/** Accepts any value. The operation ignores values that it cannot use. */
export const unchecked = <Value>(): Rule<Value | undefined> => ({});

/** Combines rules with the values of the parameters, for the validator. */
export const withValues = (rules: Rules, params: object): CorvexValidationRule[] =>
  Object.entries(rules).flatMap(([name, { dataType, ...rule }]) =>
    dataType ? [{ ...rule, dataType, name, data: (params as Record<string, unknown>)[name] }] : [],
  );

/** Prefixes field names for error messages, such as "notification appId". */
export const withPrefix = (prefix: string, fields: object): object =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [`${prefix} ${name}`, value]));
