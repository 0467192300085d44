import { sideSheet } from '~/navigation/opener'
import type { FilterChoice } from './FilterChoice'

/** Lets the user change the filters. Pass `filters.draft()` as `draft`; it is answered once the user has confirmed their changes. */
export const showFilterSheet = sideSheet<{ draft: FilterChoice }, FilterChoice>(() => import('./FilterSheet'))
