export { CDraSoulMeetPreference } from './Preference';
export { CDraSoulMeetCard } from './SoulMeetCard';
