import { sheet } from '~/navigation/opener'
import type { ChoiceQuestion } from './ChoiceSheet'
import type { RegionSelection } from './RegionChoice'
import type { RegionPickerOptions } from './RegionPicker'

export const showRegionPicker = sheet<RegionPickerOptions, RegionSelection>(() => import('./RegionPicker'))

/** Resolves with the option's index. */
export const showChoiceSheet = sheet<ChoiceQuestion, number>(() => import('./ChoiceSheet'))

const showSheet = sheet<{ labels: string[] }, number>(() => import('./ActionSheet'))

/** Resolves with the index of the tapped button. */
export const showActionSheet = (...labels: string[]) => showSheet({ labels })
