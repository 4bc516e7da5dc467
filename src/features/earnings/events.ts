import { G } from '../../framework';

export const countClick = (click_type: string): void => G.biCommunity.event('withdraw_relevant_click', { click_type });
