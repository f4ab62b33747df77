/** The notes on a withdrawal. The server sends them as JSON text, as the values of an object. */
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
