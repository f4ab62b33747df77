export const FileHandler = {
  /** The file's name at the end of its path. */
  getNameFromPath: (path: string): string => path.slice(path.lastIndexOf("/") + 1),
};
