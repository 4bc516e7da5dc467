import { defineConfig } from 'vitest/config';

/** Only what is broken runs into these; a busy machine just takes longer. */
const PATIENCE = { hookTimeout: 300_000, expect: { poll: { timeout: 20_000 } } };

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
      {
        // Journeys in a real browser against a local community of their own.
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          environment: 'node',
          globalSetup: 'e2e/support/build.ts',
          setupFiles: 'e2e/support/closePhones.ts',
          ...PATIENCE,
          testTimeout: 600_000,
        },
      },
    ],
  },
});
