import type { CodeIn } from '../client/read'

export const applicationStatus = { inReview: '10', unpaid: '20', refused: '30' } as const
export type ApplicationStatus = CodeIn<typeof applicationStatus>

const maxPrice = 1_000_000
const maxPieces = 99
/** Empty if nothing is wrong. */
export const wishIssues = {
  price: (yen: number) => (yen >= 1 && yen <= maxPrice ? '' : `价格须为1至${maxPrice.toLocaleString('en')}的整数日元`),
  count: (pieces: number) => (pieces >= 1 && pieces <= maxPieces ? '' : `数量须为1至${maxPieces}件`),
}
