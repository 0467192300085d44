import type { ReactElement } from 'react'
import { VirtualRows } from './VirtualRows'

/** The number of rows that can be rendered without a noticeable delay. */
const few = 20

/** A column of rows, of which there may be hundreds. If there are many, only those near the screen are rendered. */
export const LongRows = ({ rows }: { rows: readonly ReactElement[] }) => (rows.length > few ? <VirtualRows rows={rows} /> : rows)
