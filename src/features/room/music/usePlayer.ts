import { G } from '../../../framework';
import { useData } from '../../../framework/rx';

const WATCHED = ['playStatus', 'musicId', 'curDownloadMusicId', 'playType', 'volume'] as const;
/** Renders again when the party's music changes. */
export const usePlayer = (): void => useData(G.musicPlayerInfoCtrl, WATCHED);
