import { afterAll, afterEach, beforeAll } from 'vitest';
import { PLATFORMS, type Platform, refreshBundle } from '../../scripts/phoneBundle';
import type { Account } from '../../server/community/world';
import type { LaunchProperties } from '../../src/host/contract';
import type { Choice } from '../phone/device';
import type { Memory } from '../phone/Memory';
import { type DeskPhone, startPhone } from '../phone/startPhone';
import { loggedIn } from './login';
import { openStage } from './phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
/** A second press within this time is ignored. */
export const PRESS_MS = 500;

/** The build for China. */
export const DOMESTIC: Partial<LaunchProperties> = {
  packageName: 'cn.vimbo.app',
  packageChannelName: 'cn.vimbo.app',
  area: 'cn',
  networkCountryCode: 'CN',
};

interface Start {
  /** Who was logged in when the app was closed; the community's usual user if nobody is named. */
  user?: Account;
  /** What the phone has kept since its last run. */
  memory?: Memory;
  launch?: Partial<LaunchProperties>;
  /** What differs from a usual phone. */
  device?: Partial<Choice>;
}

/** A community and its simulated phones, for all journeys of a file. Each journey ends with its phones. */
export function simulatePhones() {
  const phones: DeskPhone[] = [];
  let stage: Awaited<ReturnType<typeof openStage>>;
  beforeAll(async () => {
    PLATFORMS.forEach(refreshBundle);
    stage = await openStage();
  }, BUNDLING_MS);
  afterEach(() => {
    for (const phone of phones.splice(0)) phone.stop();
  });
  afterAll(() => stage.close());
  const open = (platform: Platform, how: Omit<Start, 'user'>): DeskPhone => {
    const phone = startPhone({ platform, url: stage.url, ...how });
    phones.push(phone);
    return phone;
  };
  const begin = (platform: Platform, { user, memory, ...how }: Start = {}): DeskPhone =>
    open(platform, { memory: memory ?? loggedIn(stage.community.world, user), ...how });
  return {
    get stage() {
      return stage;
    },
    get world() {
      return stage.community.world;
    },
    /** A phone on which the app has never run. */
    install: (platform: Platform, launch?: Start['launch']) => open(platform, { launch }),
    /** A phone whose user is logged in, at the first moment of the app. */
    begin,
    /** A phone at its main tabs. */
    async start(platform: Platform, how?: Start): Promise<DeskPhone> {
      const phone = begin(platform, how);
      await phone.see('Recommended Friends');
      return phone;
    },
  };
}

/** Presses one after the other, as slowly as a person. */
export async function pressAll(phone: DeskPhone, ...names: string[]): Promise<void> {
  for (const name of names) {
    await new Promise((done) => setTimeout(done, PRESS_MS));
    await phone.press(name);
  }
}
