import type { Family, Fields } from '../../family.ts'
import { answersTo } from '../../pages/robot/topics.ts'

/** The robot of customer service. */
export const robot: Family = {
  '/Robot/ask': ({ text = '' }: Fields<'text'>) => answersTo(text),
}
