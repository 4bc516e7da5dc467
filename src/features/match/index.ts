export { CStarMatch } from './FlyingStar';
export { CDraSoulMeetPreference } from './Preference';
export { CDraSoulMeetCard } from './SoulMeetCard';
