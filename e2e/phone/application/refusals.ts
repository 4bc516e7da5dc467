export const missing = (name: string): Promise<never> => Promise.reject({ code: 'not_supported', msg: name });
/** The user, or the system for them, has said no. */
export const refuse = (what: string): Promise<never> =>
  Promise.reject(Object.assign(new Error(`${what}: not allowed`), { code: 'refused' }));
