/** The value of a form field that uploads a file from the device. */
interface FormFile {
  uri: string;
  type: string;
  name: string;
}

export function isFormFile(value: unknown): value is FormFile {
  return typeof value === "object" && value !== null && "uri" in value;
}
