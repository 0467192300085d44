import { sheet } from '~/navigation/opener'
import type { ChoiceQuestion } from './ChoiceSheet'
import type { RegionSelection } from './RegionChoice'
import type { RegionPickerOptions } from './RegionPicker'

/** Answers a province, a city and, unless `level` is `city`, a district. */
export const showRegionPicker = sheet<RegionPickerOptions, RegionSelection>(() => import('./RegionPicker'))

/** One choice of several, made with one tap. Answers its index. */
export const showChoiceSheet = sheet<ChoiceQuestion, number>(() => import('./ChoiceSheet'))

const openActionSheet = sheet<{ labels: string[] }, number>(() => import('./ActionSheet'))

/** A few things to do, each a button. Answers the index of the pressed one. */
export const showActionSheet = (...labels: string[]) => openActionSheet({ labels })
