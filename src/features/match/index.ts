export { FlyingStar as CStarMatch } from './FlyingStar';
export { CDraSoulMeetPreference } from './Preference';
export { CDraSoulMeetCard } from './SoulMeetCard';
