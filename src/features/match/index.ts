export { CStarMatch } from './CStarMatch';
export { CDraSoulMeetPreference } from './Preference';
export { CDraSoulMeetCard } from './SoulMeetCard';
