import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { sideSheet } from '~/navigation/opener'

export interface OptionPanelArgs {
  field: SearchFilterField
  chosen: string[]
  load: (field: SearchFilterField, below?: FilterOption) => Promise<FilterOption[]>
}

/** For filters with too many options for the filter sheet. */
export const optionPanels = {
  select: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/LetterPanel')),
  color: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/ColourPanel')),
  cascader: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/TreePanel')),
}
