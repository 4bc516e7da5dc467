/** The build for other countries; the packages of that for China don't begin like this one. */
export const isAbroad = (packageName = ''): boolean => packageName.startsWith('com.');
