import { requiredOrEmpty } from '../road/read'
import { nothing, postQuietly } from '../road/request'

type Application = {
  /** Why it should be allowed, in the user's words. */
  note: string
  /** The keyword as the user wrote it, and what the search made of it. */
  org_keyword: string
  trans_keyword: string
}
const applyCreate = postQuietly<Application & { image_key: null }, void>('/Search/applyCreate', requiredOrEmpty(nothing))
/** Asks for a refused keyword to be allowed. */
export const searchApplyCreate = (application: Application) => applyCreate({ ...application, image_key: null })

export type { applyCreate }
