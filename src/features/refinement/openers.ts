import { sideSheet } from '~/navigation/opener'
import type { FilterChoice } from './FilterChoice'

/** Pass `filters.draft()` as `draft`. Resolves with it once the user confirms their changes. */
export const showFilterSheet = sideSheet<{ draft: FilterChoice }, FilterChoice>(() => import('./FilterSheet'))
