/** Asks the tasks below the scenes to "open" over them, or to fold. */
export const TASKS = 'EMIT_EVENT_INTIMACY_RELATION_SCROLLVIEW_HEIGHT';
