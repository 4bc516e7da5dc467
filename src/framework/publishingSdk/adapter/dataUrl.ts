const IMAGE_URL = /^data:\s*image\/[\w.+-]+;base64,/;

/** Whether a text is an image data URL, as the canvas exports it. */
export const isImageUrl = (text: unknown): text is string => typeof text === 'string' && IMAGE_URL.test(text);
