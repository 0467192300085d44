import type { CodeIn } from '../client/read'

export const applicationStatus = { inReview: '10', unpaid: '20', refused: '30' } as const
export type ApplicationStatus = CodeIn<typeof applicationStatus>
