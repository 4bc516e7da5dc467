/** A regular expression that matches exactly this text, whatever special characters it contains. */
export const exactPattern = (text: string): RegExp => new RegExp(text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
