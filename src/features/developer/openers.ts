import { page } from '~/navigation/opener'

/** Only debug builds contain the page. In others nothing opens. */
export const openDeveloperSettingsPage: () => Promise<void> =
  import.meta.env.DEV || import.meta.env.VITE_DEBUG_BUILD === '1' ? page(() => import('./DeveloperSettingsPage')) : async () => {}
