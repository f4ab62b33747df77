/**
 * Uploads a form and resolves with the text of the response. A `FormFile` uploads a file; an array adds several fields
 * with the same name.
 */
export type SendForm = (
  url: string,
  headers: Record<string, string>,
  fields: Record<string, unknown>,
) => Promise<string>;
