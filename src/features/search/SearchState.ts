import type { CircleInfo, TopicInfo } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import { searchCommon } from '../../model/rest/services';
import { History } from './History';

/** A suggested name for the current input, with the tab of its type. */
interface Suggestion {
  name: string;
  tab: 'circle' | 'gambit';
}
interface Search {
  view: 'start' | 'suggestions' | 'results';
  /** The text in the field. */
  keyword: string;
  /** The text for which results are shown. */
  searched: string;
  tab: string;
  history: readonly string[];
  suggestions: readonly Suggestion[];
}

const LONGEST = 60;
const SUGGESTIONS = { type: 5, sortType: 1, currentPage: 1, pageSize: 10 };
const ALL = 'all';

/** The state of the search page. */
export class SearchState extends ke.Emitter<Search> {
  static override __className = 'G.SearchState';
  private past!: History;
  private checks!: number;
  /** Whether the server has no suggestions for the current input. */
  private isUnknown!: boolean;
  /** Whether the results have opened while the user typed, so they follow the text. */
  private isByTyping!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.checks = 0;
    this.isUnknown = false;
    this.isByTyping = false;
    this.setData({ view: 'start', keyword: '', searched: '', tab: ALL, history: [], suggestions: [] });
  }

  async open(isInCircle: boolean): Promise<void> {
    this.past = new History(isInCircle);
    await this.past.load();
    this.setData({ history: this.past.words });
  }

  async type(keyword: string, isInCircle: boolean): Promise<void> {
    this.setData({ keyword, tab: ALL });
    this.isUnknown = false;
    const check = ++this.checks;
    if (!keyword || isInCircle) return void this.setData({ view: 'start' });
    if (keyword.length > LONGEST) {
      return void ke.MSG.show(ke.STR.placeholder(G.LANG.search_too_long, { num: LONGEST }));
    }
    if (!keyword.trim()) return;
    const found = await searchCommon({ ...SUGGESTIONS, keyword }).catch(ke.quietly);
    // The user has typed on or started the search meanwhile.
    if (!found || check !== this.checks) return;
    this.isUnknown = !!found.isEmpty;
    if (this.isUnknown) {
      // Suggestions for an earlier text are removed.
      if (this.data.view === 'suggestions') this.setData({ view: 'start' });
      else if (this.isByTyping) this.setData({ searched: keyword });
      return;
    }
    const suggestions = suggestionsOf(found.circleList?.data, found.gambitList?.data);
    if (suggestions.length) this.setData({ suggestions, view: 'suggestions' });
    else {
      this.isByTyping = true;
      this.setData({ searched: keyword, view: 'results' });
    }
  }

  search(keyword: string, tab = this.data.tab): void {
    if (!keyword.trim()) return;
    this.checks++;
    this.isByTyping = false;
    this.past.add(keyword);
    this.setData({ keyword, searched: keyword, tab, view: 'results', history: this.past.words });
    G.biCommunity.event('search_content', { search_success: this.isUnknown ? 2 : 1, search_name: keyword });
  }
  forget(): void {
    this.past.clear();
    this.setData({ history: [] });
  }
}

const suggestionsOf = (circles: readonly CircleInfo[] = [], topics: readonly TopicInfo[] = []): Suggestion[] => [
  ...circles.map(({ name }) => ({ name, tab: 'circle' as const })),
  ...topics.map(({ gambitName: name }) => ({ name, tab: 'gambit' as const })),
];
