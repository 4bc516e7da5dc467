/** Words that nobody here wants to read. */
export const isRude = (text: unknown): boolean => /傻逼|fuck/i.test(String(text ?? ''));
