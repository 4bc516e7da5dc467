import { PARTNER_GAME } from '../../data/config/partnerGame';
import { G, ke } from '../../framework';

interface Game {
  icon: string;
  readonly name: string;
  readonly shareIcon: string;
}

const ICON = 'home_new_talvine';
const partner: Game = {
  icon: ICON,
  get name() {
    return G.LANG.report_vardo;
  },
  get shareIcon() {
    return ke.host().deployment.keys.gameSharePicture ?? '';
  },
};
const trial: Game = {
  icon: ICON,
  name: '测试',
  get shareIcon() {
    return partner.shareIcon;
  },
};

/** The mini-games by their ids. */
export const gameMap: Readonly<Record<string, Game | undefined>> = {
  [PARTNER_GAME]: partner,
  140: trial,
  138: trial,
};

/** What people read where a game is named; one that nobody named goes by its id. */
export const gameName = (appId: string): string => gameMap[appId]?.name ?? appId;

/** Everything that the app answers to its mini-apps. */
export const CMiniApp_apiHasMap: Record<string, number> = {};
