import { page } from '~/navigation/opener'

/** Opens the page for developers. Does nothing in other builds, which don't contain it. */
export const openDeveloperSettingsPage: () => Promise<void> =
  import.meta.env.DEV || import.meta.env.VITE_DEBUG_BUILD === '1' ? page(() => import('./DeveloperSettingsPage')) : async () => {}
