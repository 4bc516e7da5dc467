import { SHARED_CONTENT } from '../../../data/requests/posts';
import type { Id } from '../../ids';
import { posting } from '../requests';

/** What a link to shared content leads to; `param` is the query of the link. */
export const getSharedContent = posting<{ param: string }, { type?: number; id?: Id } | undefined>(SHARED_CONTENT.path);
