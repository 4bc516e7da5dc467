import { ke } from '../../framework';

/** Events of the app on the framework bus. */
export const GEVT = ke.namesOf('logout');

/** The destinations of a press on an avatar. */
export const HEAD_LEADS_TO = ke.namesOf('PERSONAL VOICE_ROOM');
