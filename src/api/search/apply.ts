import { requiredOrEmpty } from '../client/read'
import { noContent, postQuietly } from '../client/request'

type Application = {
  /** The user's reason why the keyword should be allowed. */
  note: string
  /** The keyword as the user typed it, and what it was translated to. */
  org_keyword: string
  trans_keyword: string
}
const applyCreate = postQuietly<Application & { image_key: null }, void>('/Search/applyCreate', requiredOrEmpty(noContent))
/** Asks for a refused keyword to be allowed. */
export const searchApplyCreate = (application: Application) => applyCreate({ ...application, image_key: null })

export type { applyCreate }
