import { fileContent } from './localFile';

/** A local file as the field of a form. */
export const formPart = (path: string, _name: string): Promise<Blob> => fileContent(path);
