import { createCipheriv, createHash } from 'node:crypto';
import { PARTNER_GAME } from '../../src/data/config/partnerGame';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import type { Try } from './Strangers';

const toBase64 = (text: string): string => Buffer.from(text).toString('base64');

/** What people could do with a login that has ended, or with the phone that somebody has left open. */
export const WITH_LOGINS: Readonly<Record<string, Try>> = {
  'play on after a new password, with a copied login that names the same phone': async (strangers) => {
    const { ask, world, url } = strangers;
    const owner = strangers.person('Olga', { password: world.seal(toBase64('old')) });
    const party = world.parties.open(owner, { name: 'Draw with us', gameType: 2 });
    const [own, stolen] = [1, 2].map(() => strangers.logIn(owner, 'own'));
    const code = world.games.admit(stolen ?? '');
    const { appKey, appEncryptKey } = world.games.castle.keysFor(stolen ?? '');
    const cipher = createCipheriv('aes-128-ecb', appEncryptKey, null);
    const content = cipher.update(JSON.stringify({ id: owner.id }), 'utf8', 'base64') + cipher.final('base64');
    const ms = Date.now();
    const sign = createHash('md5').update(`${PARTNER_GAME}|${appKey}|content=${content}&ms=${ms}`).digest('hex');
    const play = (path: string, body: object) =>
      fetch(`${url}/pages/games/${path}`, { method: 'POST', body: JSON.stringify(body) });
    const enter = () => play('castle/enter', { content, ms, sign });
    const { ticket } = await (await enter()).json();
    const act = async () =>
      (await (await play('room/act', { code, roomId: party.id, act: 'in', isOn: true })).json()).err;
    const pages = await Promise.all(
      [`castle/live?ticket=${ticket}`, `room/live?code=${code}&roomId=${party.id}`].map((page) =>
        fetch(`${url}/pages/games/${page}`),
      ),
    );
    const wasOpen = !(await act()) && pages.every(({ ok }) => ok);
    const passwords = { oldPassword: toBase64('old'), newPassword: toBase64('new') };
    const { status } = await ask(own, '/account/user/password/update', passwords, { deviceid: 'own' });
    // They end with an error, as nobody finishes them.
    await Promise.all(pages.map((page) => page.text().catch(() => undefined)));
    const tries = [await enter(), await play('castle/move', { ticket, wish: {} })];
    return !wasOpen || status !== 0 || tries.some(({ ok }) => ok) || !(await act());
  },
  'set new passwords on a phone that was left open': async ({ ask, person, world }) => {
    const owner = person('Olga', { username: 'olga_1', password: world.seal(toBase64('old')) });
    const change = (password: string) =>
      ask(owner, '/account/user/account/set', { username: owner.username, password: toBase64(password) });
    // Whoever has forgotten both may do so once.
    const isPossible = (await change('forgotten')).status === 0 && (await change('forgotten')).status === 0;
    return !isPossible || (await change('again')).status === 0;
  },
  'wait in an account for the owner of its telephone number': async ({ ask, logIn, person, world }) => {
    const mallory = person('Mallory', { password: 'secret' });
    const login = async (phone: string) => {
      world.codes.send(`86${phone}`);
      const body = { name: phone, code: world.codes.last(phone) };
      const press = () => ask(undefined, '/account/account/login/phone', body, { deviceid: `of ${phone}` });
      const { status, data } = await press().then((first) => (first.status === 0 ? first : press()));
      if (status !== 0) return undefined;
      return world.accounts.get((data as { userId: number }).userId);
    };
    const [bound, registered] = ['13900000056', '13900000057'];
    const proofOf = (phone: string) => ({ accessToken: `${LOCAL_KEYS.providerProof}${phone}` });
    await ask(mallory, '/account/user/bind/oneClickLogin', proofOf(bound));
    await ask(undefined, '/account/account/login/OneClickLogin', proofOf(registered), { deviceid: 'mallory' });
    const waiting = logIn(world.findByPhone(registered) ?? mallory);
    const owners = [await login(bound), await login(registered)];
    const again = await ask(undefined, '/account/account/login/OneClickLogin', proofOf(registered), {
      deviceid: 'mallory',
    });
    const isIn = !!world.logins.whoHas(waiting, 'community') || again.status === 0;
    return isIn || owners.some((owner) => !owner || owner === mallory);
  },
  'find the accounts of other phones that name none': async ({ ask, person, world }) => {
    const phone = '13900000079';
    const owner = person('Olga', { phone });
    world.codes.send(`86${phone}`);
    const login = { name: phone, code: world.codes.last(phone) };
    const isIn = (await ask(undefined, '/account/account/login/phone', login, { deviceid: '' })).status === 0;
    const { data } = await ask(undefined, '/account/user/device/login/record/get', { deviceId: '' });
    return !isIn || JSON.stringify(data).includes(`${owner.id}`);
  },
};
