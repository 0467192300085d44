import { telling } from '../road/changes'
import { get, nothing } from '../road/request'

/** Has it found out what was really paid at the customs for an order. */
export const expressApplyTaxCertificate = telling(
  'order',
  get<{ order_sn: string }, void>('/Express/applyTaxCertificate', nothing),
)
