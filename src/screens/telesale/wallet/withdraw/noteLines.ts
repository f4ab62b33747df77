/** The remarks on a request, which are the values of a record that travels as JSON text. */
export function noteLines(note?: string | null): string[] {
  try {
    const remarks: unknown = JSON.parse(note ?? "");
    if (typeof remarks !== "object" || !remarks) return [];
    return Object.values(remarks)
      .filter(Boolean)
      .map((remark) => (typeof remark === "object" ? JSON.stringify(remark) : String(remark)));
  } catch {
    return [];
  }
}
