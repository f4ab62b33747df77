/** Phones choose the size of a picture that fits their screen by themselves. */
export const sharpImages = <Images extends object>(images: Images): Images => images;

/** They have all pictures with the application. */
export const keepIcons = () => {};
