/*
 * Asks for shared content by POST, with path and types from its row.
 */
import { SHARED_CONTENT } from '../../../data/requests/posts';
import { posting } from '../requests';

export const getSharedContent = posting(SHARED_CONTENT);
