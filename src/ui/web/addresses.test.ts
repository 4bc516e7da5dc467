import { expect, it } from 'vitest';
import { callOf, hostOf, isOfApp, pageAddress, siteOf, strictlyEncoded } from './addresses';

it('loads only web pages', () => {
  const given = [' https://a.example/x ', 'WWW.a.example ', 'javascript:alert(1)', 'file:///etc/passwd', '', undefined];
  expect(given.map(pageAddress)).toEqual([
    'https://a.example/x',
    'http://WWW.a.example',
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

it('hands only addresses of apps to the system', () => {
  const given = [
    'alipays://pay',
    'mailto:a@b.example',
    'https://a.example',
    'about:blank',
    'DATA:text/html,x',
    'file:///x',
  ];
  expect(given.filter(isOfApp)).toEqual(['alipays://pay', 'mailto:a@b.example']);
});

it('distinguishes sites, also if one imitates another', () => {
  const own = siteOf('https://a.example/start?x=1');
  for (const same of ['https://A.example#top', 'https://a.example:443/']) expect(siteOf(same)).toBe(own);
  for (const other of [
    'http://a.example',
    'https://a.example.evil',
    'https://a.example@evil',
    'https://a.example:81',
  ]) {
    expect(siteOf(other)).not.toBe(own);
  }
});

it('names the host of a page, whatever it looks like', () => {
  expect(hostOf('https://a.example@Evil.example:81/a.example')).toBe('evil.example:81');
  expect(hostOf(`https://a.example.${'x'.repeat(40)}.evil.example`)).toMatch(/^…x+\.evil\.example$/);
});

it('encodes all special characters in an address', () => {
  expect(strictlyEncoded("Li's (ü)! *~-_.")).toBe('Li%27s%20%28%C3%BC%29%21%20%2A~-_.');
});

it('passes every text to a page unchanged', () => {
  const text = `'"\\ \n\u2028 </script> \${x}`;
  const heard: unknown[] = [];
  new Function('receive', callOf('receive', text))((given: unknown) => heard.push(given));
  expect(heard).toEqual([text]);
});
