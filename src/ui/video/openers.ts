import { fadingPage } from '~/navigation/opener'

/** Answers the place, in seconds, at which the video was left. */
export const openFullScreenVideoPage = fadingPage<{ url: string; startAt?: number }, number>(
  () => import('./FullScreenVideoPage'),
)
