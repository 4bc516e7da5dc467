import type { Apis } from './device';

interface Around {
  latitude: string;
  longitude: string;
  city?: string;
  keywords: string;
  page: number;
  /** The page size. */
  offset: number;
}

/** Browsers can't search for places, so the community's server provides some at this address. */
export const createMap = (address: string): Apis => ({
  async search({ latitude, longitude, city = '', keywords, page, offset }: Around) {
    const query = { latitude, longitude, city, keywords, page: String(page), offset: String(offset) };
    const reply = await fetch(`${address}/places?${new URLSearchParams(query)}`);
    return reply.ok ? { state: 1, data: await reply.json() } : { state: 0 };
  },
});
