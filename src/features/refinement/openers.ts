import { sideSheet } from '~/navigation/opener'
import type { FilterChoice } from './FilterChoice'

/** Answers the `draft` once the user has confirmed what they changed on it: give it `filters.draft()`. */
export const showFilterSheet = sideSheet<{ draft: FilterChoice }, FilterChoice>(() => import('./FilterSheet'))
