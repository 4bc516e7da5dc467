/*
 * Translates events of the account and the app into the codes of four measuring services and sends
 * them through the host. `forward` offers an event to all four, and `codeOf` looks up its code in
 * the server's table; an empty code means that this service isn't told. Adjust and Firebase get
 * one request per code. Reyun and Toutiao also need an account SDK and get a payload made from the
 * player and payment data of the event. The table, the platform and the last payment start empty
 * and have to be set from outside before events can be translated fully.
 */
import { getOption } from '../options';
import { account, type Options } from '../state';
import { TOOL } from '../TOOL';
import type { BiRecord } from './analytics';

type Service = 'adjust' | 'firebase' | 'reyun' | 'toutiao';
/**
 * The event's values of `props`, joined with "|", are the key into `map`. With the props type and
 * level, a gift of level 3 looks up `gift|3`, and one without a level looks up `gift|`.
 */
interface Rule {
  props: string[];
  map: Partial<Record<string, string>>;
}
/** The server's table of the events that each attribution service wants, with the service's own event codes. */
export type EventCodes = Partial<Record<Service, Record<string, string | Rule[]>>> & {
  /**
   * Keyed by the tag of a video playback and not by an event name, unlike the tables of the
   * services.
   */
  videoPoint?: Record<string, string>;
};

/** An event name of the SDK ("activation"), or an analytics event of the app. */
type Happening = string | BiRecord;

const PAID = 'pay_success';
const UNKNOWN = 'unknown';

/** The payload of each kind of event: its fields, the source of each, and a fallback of the same type. */
const PAYLOADS: Record<'reyun' | 'toutiao', Record<string, Record<string, [source: string, fallback: unknown]>>> = {
  reyun: {
    register: { accountId: ['accountId', UNKNOWN] },
    create: { roleId: ['accountId', UNKNOWN] },
    login: { roleId: ['accountId', UNKNOWN] },
    pay: {
      contentId: ['transactionId', 'unknown2'],
      paymentType: ['paymentType', 'unknown2'],
      currencyType: ['currencyType', 'unknown2'],
      currencyAmount: ['currencyAmount', 0],
    },
  },
  toutiao: {
    register: { accountId: ['accountId', UNKNOWN] },
    create: { registerMode: ['registerMode', UNKNOWN] },
    login: { loginMode: ['loginMode', UNKNOWN] },
    pay: {
      isSuccess: ['isSuccess', true],
      currencyAmount: ['currencyAmount', 0],
      contentType: ['contentType', UNKNOWN],
      contentName: ['contentName', UNKNOWN],
      contentId: ['contentId', UNKNOWN],
      contentNum: ['contentNum', 1],
      paymentChannel: ['paymentChannel', UNKNOWN],
      currency: ['currency', UNKNOWN],
    },
  },
};
/**
 * The payload field that holds the event's code has a different name for each plugin.
 */
const TYPE_FIELD = { reyun: 'trackingType', toutiao: 'toutiaoType' };

/** Forwards events to the services that measure where users come from and what they pay. */
export class Attribution {
  codes: EventCodes = {};
  /** "android" or "ios", as the server calls this phone. */
  platform = '';
  /** The last payment made through the account SDK. */
  lastPay: BiRecord = {};

  /** Sends the event to every service that has a code for it. */
  forward(happening: Happening): void {
    this.adjust(happening);
    this.firebase(happening);
    this.plugin('reyun', happening);
    this.plugin('toutiao', happening);
  }

  /**
   * A text entry is the code itself. A list of rules needs the fields of a record, so a bare event
   * name gets an empty string for it. All rules are tried and the last code that isn't empty wins:
   * X then Y gives Y, X then nothing gives X.
   */
  codeOf(service: Service, happening: Happening): string {
    const event = typeof happening === 'string' ? happening : happening.event;
    const entry = this.codes[service]?.[event ?? ''];
    if (!Array.isArray(entry) || typeof happening === 'string') return typeof entry === 'string' ? entry : '';
    const codes = entry.map(({ props, map }) => map[props.map((name) => happening[name] ?? '').join('|')]);
    return codes.findLast((code) => code) ?? '';
  }
  /**
   * An entry can hold several codes, so "a|b" gives two. Splitting the empty string of an unknown
   * event gives one empty text, which the filter removes so that nothing is sent.
   */
  private codesOf(service: Service, happening: Happening): string[] {
    return this.codeOf(service, happening).split('|').filter(Boolean);
  }

  adjust(happening: Happening): void {
    for (const key of this.codesOf('adjust', happening)) {
      // The Android host expects the bare code.
      TOOL.nativeRequest('sdk2Adjust', this.platform === 'ios' ? { key } : key);
    }
  }

  firebase(happening: Happening): void {
    // Only a `pay_success` record carries currency and value. An amount of 0 or one that isn't a
    // number is sent as an empty text.
    const payment = typeof happening !== 'string' && happening.event === PAID ? happening : undefined;
    const param = payment && {
      currency: payment.order_currency ?? '',
      value: Number(payment.order_pay_amount) || '',
    };
    for (const evenCode of this.codesOf('firebase', happening)) {
      const platform = this.platform === 'android' ? 'Android' : 'iOS';
      TOOL.nativeRequest('sdk2Firebase', { evenCode, ...(param && { param }), platform });
    }
  }

  /**
   * Takes the code as a whole, without splitting it at "|", because it also serves as the key into
   * `PAYLOADS`. Without an account SDK nothing is sent or logged.
   */
  private plugin(service: 'reyun' | 'toutiao', happening: Happening): void {
    const eventName = account.sdk && this.codeOf(service, happening);
    if (!eventName) return;
    const record = typeof happening === 'string' ? {} : happening;
    const sendData = { ...playerOf(service, record), ...(record.event === PAID && this.paymentOf(service, record)) };
    const opt = { eventName, sendData, adapterName: service };
    TOOL.clientLogReport(service === 'reyun' ? 'reportReyun' : 'reportToutiao', {
      platform: getOption('platform'),
      openId: getOption('open_id'),
      opt,
      biObj: record,
    });
    // A code without an entry in `PAYLOADS` still goes to the plugin, but with an empty payload.
    const fields = PAYLOADS[service][eventName];
    const given = sendData as Options;
    const payload = fields && {
      [TYPE_FIELD[service]]: eventName,
      ...Object.fromEntries(
        Object.entries(fields).map(([name, [source, none]]) => {
          // Only null and undefined are replaced, so a real 0 or false survives. The fallback also
          // sets the type: an `accountId` of 42 leaves as "42", while `currencyAmount`, whose
          // fallback is a number, isn't converted.
          const value = given[source] ?? none;
          return [name, typeof none === 'string' ? String(value) : value];
        }),
      ),
    };
    TOOL.requestNativeAbility('report', service, 'send', payload ?? {});
  }

  private paymentOf(service: 'reyun' | 'toutiao', record: BiRecord): Options {
    // The event's own value comes first, then the one from `lastPay`, then the fallback. An empty
    // text or a 0 in the event counts as missing.
    const of = (name: string, none: unknown = UNKNOWN) => record[name] || this.lastPay[name] || none;
    const currencyAmount = Number(of('order_pay_amount', 0));
    const currency = of('order_currency', 'CNY');
    if (service === 'reyun') {
      return {
        transactionId: of('game_order_number'),
        paymentType: of('type'),
        currencyType: currency,
        currencyAmount,
      };
    }
    return {
      isSuccess: true,
      currencyAmount,
      contentType: '1',
      contentName: of('subject_name'),
      contentId: of('subject_id'),
      contentNum: 1,
      paymentChannel: of('pay_source'),
      currency,
    };
  }
}

function playerOf(service: 'reyun' | 'toutiao', record: BiRecord): Options {
  // This default covers only undefined; a null id is replaced later, when the payload is built.
  const { _account_id: accountId = UNKNOWN } = record;
  if (service === 'reyun') return { accountId, roleId: record._role_id ?? UNKNOWN };
  return { accountId, registerMode: record.registerMode ?? UNKNOWN, loginMode: record.loginMode ?? UNKNOWN };
}

/** Tells the host's attribution service which user the next events belong to. */
export function setAdjustParam({ accountid, serverindex, roleid }: Options): void {
  const game = TOOL.getGameID();
  const server = Number(serverindex) || 0;
  // Gives false unless the game and all ids are known, so no partial id is built. Game 7 with
  // account 42 gives "7_42". A server index of 0 counts as unknown and leaves out the role id.
  const inGame = (...ids: unknown[]): string | false => !!game && ids.every(Boolean) && [game, ...ids].join('_');
  const params = {
    ke_game_id: game,
    ke_channel_id: TOOL.getChannelId(),
    ke_user_id: inGame(accountid),
    ke_role_id: inGame(server, roleid),
    ta_account_id: inGame(roleid || accountid),
  };
  // Drops what isn't known, so the host gets only usable values and no request when there are
  // none.
  const known = Object.entries(params).filter(([, value]) => value);
  if (known.length) TOOL.nativeRequest('kesuSetAdjustParam', Object.fromEntries(known));
}
