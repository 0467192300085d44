import type { ReactElement } from 'react'
import { VirtualRows } from './VirtualRows'

/** The number of rows that can be drawn at once without a noticeable delay. */
const few = 20

/** Rows one under another, of which there may be hundreds. If there are many, only those near the screen are drawn. */
export const LongRows = ({ rows }: { rows: readonly ReactElement[] }) => (rows.length > few ? <VirtualRows rows={rows} /> : rows)
