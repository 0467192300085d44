import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { sideSheet } from '~/navigation/opener'

export interface OptionPanelArgs {
  field: SearchFilterField
  chosen: string[]
  /** Loads the options of a filter, or those below one of them. */
  load: (field: SearchFilterField, below?: FilterOption) => Promise<FilterOption[]>
}

/** Panels for filters with too many options for the filter sheet. Each resolves with the confirmed options, or with nothing. */
export const optionPanels = {
  /** Options from A to Z, such as brands. */
  select: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/LetterPanel')),
  color: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/ColourPanel')),
  /** Options in levels, such as categories. */
  cascader: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/TreePanel')),
}
