/*
 * Takes a page through the login, either with a phone number and code or with a name and password.
 * The answers that a person would read from a picture or a message come from the server's test
 * routes. `signUp` chains the steps up to the main tabs, while `loggedIn` skips them with a stored
 * session token.
 */
import type { Page } from 'playwright-core';
import type { Account, World } from '../../server/community/world';
import { Memory } from '../phone/Memory';
import { press } from './phone';
import { typeInto } from './typing';

/** A random phone number without an account. */
export const newPhoneNumber = (): string => `139${String(Math.floor(Math.random() * 1e8)).padStart(8, '0')}`;

/**
 * The origin is taken from the page's current address, so the page must have loaded the app before
 * this is called.
 */
async function tell(page: Page, route: string): Promise<Record<string, string>> {
  const reply = await page.request.get(`${new URL(page.url()).origin}/test/${route}`);
  return reply.json();
}

/** Accepts the agreements, as on a new phone, and requests a code. */
export async function askForCode(page: Page, phone: string): Promise<string> {
  await page.getByText('Agree', { exact: true }).click();
  await typeInto(page.getByPlaceholder('Enter your phone number'), phone);
  await page.getByText('Get the verification code').click();
  await page.getByText('Enter the result').waitFor();
  const { answer = '' } = await tell(page, `picture?phone=${phone}`);
  await typeInto(page.getByPlaceholder('Enter the result'), answer);
  await page.getByText('Continue', { exact: true }).click();
  // The countdown, such as "59 s", shows that the request went through. Asking for the code before
  // that could be too early.
  await page.getByText(/^\d\d s$/).waitFor();
  return (await tell(page, `code?phone=${phone}`)).code ?? '';
}

export async function enterCode(page: Page, code: string): Promise<void> {
  await typeInto(page.getByPlaceholder('Verification code'), code);
  await press(page, 'Log in');
}

export async function logInByName(page: Page, name: string, password: string): Promise<void> {
  await typeInto(page.getByPlaceholder('Account name'), name);
  await typeInto(page.getByPlaceholder('Password'), password);
  await page.getByPlaceholder('Password').press('Enter');
}

/**
 * Accepts the English or the Chinese label, so it works in both languages.
 */
export const reachTabs = (page: Page): Promise<void> => page.getByRole('tab', { name: /Messages|消息/ }).waitFor();

/** Registers a new user and continues to the main tabs. */
export async function signUp(page: Page, phone = newPhoneNumber(), name = 'Mia'): Promise<string> {
  // The page must still be at the first step, as `askForCode` begins by accepting the agreements.
  await enterCode(page, await askForCode(page, phone));
  await typeInto(page.getByPlaceholder('Please enter the nickname'), name);
  await page.getByRole('radio', { name: 'Female' }).click();
  await page.getByRole('button', { name: 'Complete' }).click();
  await page.getByText('Jazz').click();
  // The page before also has a "Complete" button and may stay in the document, so the last one is
  // the current one.
  await page.getByRole('button', { name: 'Complete' }).last().click();
  await reachTabs(page);
  return phone;
}

/** What a simulated phone has stored whose user was logged in when the app was closed. */
export const loggedIn = (world: World, user: Account = world.guide): Memory =>
  new Memory({ user_login_token: world.logins.start(user, 'account'), has_agree: '1' });
