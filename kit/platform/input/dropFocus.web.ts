/** A button under a sheet must not keep the focus: Enter would press it again. */
export const dropFocus = () => (document.activeElement as HTMLElement | null)?.blur();
