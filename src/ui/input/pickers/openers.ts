import { sheet } from '~/navigation/opener'
import type { ChoiceQuestion } from './ChoiceSheet'
import type { RegionSelection } from './RegionChoice'
import type { RegionPickerOptions } from './RegionPicker'

/** Lets the user choose a region. Resolves with a province, a city and, unless `level` is `city`, a district. */
export const showRegionPicker = sheet<RegionPickerOptions, RegionSelection>(() => import('./RegionPicker'))

/** Lets the user choose an option with one tap. Resolves with its index. */
export const showChoiceSheet = sheet<ChoiceQuestion, number>(() => import('./ChoiceSheet'))

const openActionSheet = sheet<{ labels: string[] }, number>(() => import('./ActionSheet'))

/** Shows a few actions as buttons. Resolves with the index of the tapped one. */
export const showActionSheet = (...labels: string[]) => openActionSheet({ labels })
