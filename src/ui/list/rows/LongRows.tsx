import type { ReactElement } from 'react'
import { NearRows } from './NearRows'

/** Drawing so many rows at once takes no noticeable time. */
const few = 20

/** Rows one under another, of which there may be hundreds. If there are many, only those near the screen are drawn. */
export const LongRows = ({ rows }: { rows: readonly ReactElement[] }) => (rows.length > few ? <NearRows rows={rows} /> : rows)
