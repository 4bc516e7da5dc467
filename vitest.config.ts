import { defineConfig } from 'vitest/config';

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
          // Only what is broken runs into these; a busy machine just takes longer.
          testTimeout: 180_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 20_000 } },
        },
      },
    ],
  },
});
