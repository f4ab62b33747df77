/**
 * Sends a form, in which a `FormFile` stands for a file and a list for several fields of one name, and answers
 * the text of the reply.
 */
export type SendForm = (
  url: string,
  headers: Record<string, string>,
  fields: Record<string, unknown>,
) => Promise<string>;
