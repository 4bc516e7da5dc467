/** The pictures of parties without a game. */
const TALK_ROOM = 'ltjy';

/** The picture for an invitation to a party with this game. */
export const entrancePicture = (gamePictures: string | number | undefined): string =>
  `dy/web_game/${gamePictures || TALK_ROOM}/switch_extrance.png`;
