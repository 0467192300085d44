import { sheet } from '~/navigation/opener'
import type { IndexChoice } from './IndexChoiceSheet'
import type { RegionSelection } from './RegionChoice'
import type { RegionPickerOptions } from './RegionPicker'

/** Answers a province, a city and, unless `level` is `city`, a district. */
export const showRegionPicker = sheet<RegionPickerOptions, RegionSelection>(() => import('./RegionPicker'))

const openIndexChoiceSheet = sheet<IndexChoice, number>(() => import('./IndexChoiceSheet'))

/** One choice on a wheel. Answers its index, or -1 when the user leaves without one. */
export const showIndexChoiceSheet = async (options: IndexChoice) => (await openIndexChoiceSheet(options)) ?? -1

const openActionSheet = sheet<{ labels: string[] }, number>(() => import('./ActionSheet'))

/** A few things to do, each a button. Answers the index of the pressed one, or -1. */
export const showActionSheet = async (...labels: string[]) => (await openActionSheet({ labels })) ?? -1
