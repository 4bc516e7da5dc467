/** Whether this is the build for other countries than China. */
export const isAbroad = (packageName = ''): boolean => packageName.startsWith('com.');
