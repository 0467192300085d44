import { fadingPage } from '~/navigation/opener'

/** Resolves with the position when the video was closed, in seconds. */
export const openFullScreenVideoPage = fadingPage<{ url: string; startAt?: number }, number>(
  () => import('./FullScreenVideoPage'),
)
