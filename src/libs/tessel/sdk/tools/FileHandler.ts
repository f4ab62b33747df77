/**
 * Cuts a path after its last slash; without a slash, lastIndexOf gives -1 and the whole path is
 * returned.
 */
export const FileHandler = {
  getNameFromPath: (path: string): string => path.slice(path.lastIndexOf("/") + 1),
};
