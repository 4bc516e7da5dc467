import type { ke } from '../../framework';
import { fileContent } from './localFile';

/** A local file as the body of a request. */
export const wholeFile: (path: string) => Promise<Blob | ke.StoredFile> = fileContent;
/** A local file as a form field. */
export const formPart = (path: string, _name: string): Promise<Blob> => fileContent(path);
