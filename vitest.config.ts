import { defineConfig } from 'vitest/config';

/** Only what is broken runs into these; a busy machine just takes longer. */
const PATIENCE = { hookTimeout: 300_000, expect: { poll: { timeout: 20_000 } } };

/** Journeys in a real browser against a local community of their own. */
const journeys = (name: string, include: string[], env: Record<string, string> = {}) => ({
  test: {
    name,
    include,
    env,
    environment: 'node' as const,
    globalSetup: 'e2e/support/build.ts',
    setupFiles: 'e2e/support/closePhones.ts',
    ...PATIENCE,
    testTimeout: 600_000,
    // Browsers and voices on a busy machine: the report names whatever needed its second try.
    retry: 1,
  },
});

export default defineConfig({
  test: {
    silent: 'passed-only',
    // Each journey brings a browser with processes of its own.
    maxWorkers: '50%',
    projects: [
      {
        test: {
          name: 'unit',
          include: ['{src,server,art,scripts}/**/*.test.ts'],
          environment: 'node',
          ...PATIENCE,
          testTimeout: 60_000,
        },
      },
      journeys('e2e', ['e2e/**/*.test.ts']),
      // The same over a line on which answers come late and out of order (e2e/support/badLine.ts).
      journeys('late', ['e2e/{feeds,people}.test.ts'], { LINE: 'late' }),
    ],
  },
});
