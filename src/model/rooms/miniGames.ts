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

/** The mini-games by id. */
export const gameMap: Readonly<Record<string, Game | undefined>> = {
  [PARTNER_GAME]: partner,
  140: trial,
  138: trial,
};

/** The displayed name of a game; its id if it is unknown. */
export const gameName = (appId: string): string => gameMap[appId]?.name ?? appId;

/** The requests of mini-apps that the app supports. */
export const supportedRequests: Record<string, number> = {};
