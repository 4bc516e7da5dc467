import type { Apis } from './device';

interface Around {
  latitude: string;
  longitude: string;
  city?: string;
  keywords: string;
  page: number;
  /** How many places a page has. */
  offset: number;
}

/** A browser knows no places: the community's desk names some for it, at this address. */
export const createMap = (address: string): Apis => ({
  async search({ latitude, longitude, city = '', keywords, page, offset }: Around) {
    const query = { latitude, longitude, city, keywords, page: String(page), offset: String(offset) };
    const reply = await fetch(`${address}/places?${new URLSearchParams(query)}`);
    return reply.ok ? { state: 1, data: await reply.json() } : { state: 0 };
  },
});
