import config from '../playwright.config'

/** Records responses for `operations.js`, in the end-to-end test that orders an item and has it shipped. */
const recordHar = { path: 'dist/first-order.har', urlFilter: /\/host\/\w+\./, content: 'embed' as const }
export default {
  ...config,
  testDir: '../e2e/orders',
  testMatch: 'homeward.spec.ts',
  webServer: { ...config.webServer, cwd: '..' },
  use: { ...config.use, contextOptions: { ...config.use?.contextOptions, recordHar } },
}
