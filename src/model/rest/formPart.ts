import { fileContent } from './localFile';

/** A local file as a form field. */
export const formPart = (path: string, _name: string): Promise<Blob> => fileContent(path);
