/** Names by which code outside this repository reads this folder from `G`. */
export { FlyingStar as CStarMatch } from './FlyingStar';
export { PreferenceDrawer as CDraSoulMeetPreference } from './Preference';
export { SoulMeetCard as CDraSoulMeetCard } from './SoulMeetCard';
