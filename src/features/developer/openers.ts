import { page } from '~/navigation/opener'

/** Opens the page for developers. Other builds don't contain it, so nothing opens there. */
export const openDeveloperSettingsPage: () => Promise<void> =
  import.meta.env.DEV || import.meta.env.VITE_DEBUG_BUILD === '1' ? page(() => import('./DeveloperSettingsPage')) : async () => {}
