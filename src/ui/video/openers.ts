import { fadingPage } from '~/navigation/opener'

/** Shows a video on the full screen. Returns the second at which the user left it. */
export const openFullScreenVideoPage = fadingPage<{ url: string; startAt?: number }, number>(
  () => import('./FullScreenVideoPage'),
)
