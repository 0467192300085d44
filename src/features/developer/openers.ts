import { page } from '~/navigation/opener'

/** Does nothing in other builds, which don't contain the page. */
export const openDeveloperSettingsPage: () => Promise<void> =
  import.meta.env.DEV || import.meta.env.VITE_DEBUG_BUILD === '1' ? page(() => import('./DeveloperSettingsPage')) : async () => {}
