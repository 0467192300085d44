import { fadingPage } from '~/navigation/opener'

/** Shows a video in full screen. Resolves with the position when it was closed, in seconds. */
export const openFullScreenVideoPage = fadingPage<{ url: string; startAt?: number }, number>(
  () => import('./FullScreenVideoPage'),
)
