import type { ReactElement } from 'react'
import { NearRows } from './NearRows'

/** So many are drawn at once without being felt. */
const few = 20

/** Rows of which there may be hundreds, one under another. Then only those near the screen are drawn, so that they show at once. */
export const LongRows = ({ rows }: { rows: readonly ReactElement[] }) => (rows.length > few ? <NearRows rows={rows} /> : rows)
