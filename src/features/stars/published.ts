/** Names by which code outside this repository reads this folder from `G`. */
export { DriftingTexts as CDanmu, ReadyWords as CStarDanmu } from './Drift';
export { IntroductionDialog as CDraStarIntroduction, PriceDialog as CDraStarTimes } from './dialogs';
export { setStarMusicState } from './sounds';
