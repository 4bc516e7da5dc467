/** The same fonts as in the app, for styles and for attributes in double quotes. */
export const FONTS = "-apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif";
