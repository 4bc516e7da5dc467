/** Names and texts that belong to the operator: game titles, company and licences. */
export const deployment = {
  game_dpn: 'Garden of Clouds',
  game_tqrlb: 'Paper Lanterns',
  game_chgy2: 'Letters to the Moon 2',
  game_dpn_1: 'Garden of Clouds',
  game_tqrlb_1: 'Paper Lanterns',
  report_vardo: 'Castle of Riddles',
  report_vardo_slogan: 'One castle, twelve guests, one secret',
  zirvol: 'Zirvol',
  zirvol_2: 'Zirvol',
  copyright_information: 'Copyright © Zirvol',
  copyright_information_1: 'All rights reserved',
  business_license_2: 'This copy of Zirvol is for trying out, without a company behind it.',
  business_license_3: 'Whoever offers it to the public shows their licenses on this page.',
};
