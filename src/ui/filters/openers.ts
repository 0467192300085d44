import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { sideSheet } from '~/navigation/opener'

export interface OptionPanelArgs {
  field: SearchFilterField
  chosen: string[]
  /** Answers the options of the field, or those below one of them. */
  load: (field: SearchFilterField, below?: FilterOption) => Promise<FilterOption[]>
}

/** The panels for what is too long to stand among other filters. Each answers what the user has confirmed, or nothing. */
export const optionPanels = {
  /** From A to Z, such as brands. */
  select: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/LetterPanel')),
  color: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/ColourPanel')),
  /** Level by level, such as categories. */
  cascader: sideSheet<OptionPanelArgs, string[]>(() => import('./panels/TreePanel')),
}
