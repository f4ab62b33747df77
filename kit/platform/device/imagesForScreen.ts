/** Phones select the resolution of an image by themselves. */
export const imagesForScreen = <Images extends object>(images: Images): Images => images;

/** On phones, the icons are bundled with the application. */
export const preloadIcons = () => {};
