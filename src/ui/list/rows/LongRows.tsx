import type { ReactElement } from 'react'
import { VirtualRows } from './VirtualRows'

/** The number of rows that can be rendered without a noticeable delay. */
const maxPlainRows = 20

export const LongRows = ({ rows }: { rows: readonly ReactElement[] }) =>
  rows.length > maxPlainRows ? <VirtualRows rows={rows} /> : rows
