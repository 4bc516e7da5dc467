import { G, ke } from '../../../framework';
import { LocationNative } from '../../../ui/device/LocationNative';

export interface Place {
  [field: string]: unknown;
  name?: string;
  address?: string;
  province?: string;
  city?: string;
  district?: string;
  country?: string;
  latitude?: number | string;
  longitude?: number | string;
}
interface Found {
  [field: string]: unknown;
  /** Undefined until the first answer. */
  list?: readonly Place[];
}

const PAGE = 15;
const PAUSE_MS = 1000;
const FOUND = 1;

/** The entries above the nearby places: no location, then the last selection or the city. */
function withOwn(nearby: readonly Place[], location?: Place, chosen?: Place): Place[] {
  const known = chosen && nearby.find(({ address }) => address === chosen.address);
  const own = known ?? chosen ?? (location && { ...location, name: location.city });
  return [{ name: G.LANG.not_show_location }, ...(own ? [own] : []), ...nearby.filter((place) => place !== known)];
}

/** Places near the user, loaded page by page, or search results. */
export class PlaceSearch {
  readonly state = new ke.Emitter<Found>();
  private page = 1;
  private text = '';
  private nearby?: readonly Place[];
  private pause?: ke.Timer;

  constructor(
    private readonly location?: Place,
    private readonly chosen?: Place,
  ) {}

  open(): void {
    this.ask();
  }
  close(): void {
    ke.clearTimeout(this.pause);
    this.state.destroy();
  }

  /** Searches when the user has stopped typing. */
  readonly type = (text: string): void => {
    ke.clearTimeout(this.pause);
    this.pause = ke.setTimeout(() => {
      this.text = text.trim();
      this.page = 1;
      if (this.text) this.ask();
      else this.state.setData({ list: this.nearby });
    }, PAUSE_MS);
  };
  readonly next = (): void => {
    if (!this.state.data.list) return;
    this.page++;
    this.ask();
  };

  private ask(): void {
    const { page, text, location } = this;
    const { latitude = '', longitude = '' } = location ?? {};
    const place = { ...location, latitude: String(latitude), longitude: String(longitude) };
    LocationNative.searchAround({ ...place, offset: PAGE, page, keywords: text }, (error, result) => {
      const { status, data = [] } = (result ?? {}) as { status?: number; data?: Place[] };
      // The answer belongs to an earlier request.
      const isLate = this.state.destroyed || text !== this.text || page !== this.page;
      if (!ke.isError(error) && status === FOUND && !isLate) this.take(data);
    });
  }
  private take(found: readonly Place[]): void {
    const { list = [] } = this.state.data;
    if (this.page === 1) {
      const shown = this.text ? found : withOwn(found, this.location, this.chosen);
      if (!this.text) this.nearby = shown;
      return void this.state.setData({ list: shown });
    }
    const [first] = found;
    const isRepeated = list.some(({ address }) => address !== undefined && address === first?.address);
    if (first && !isRepeated) this.state.setData({ list: [...list, ...found] });
  }
}
