import { requiredOrEmpty } from '../client/read'
import { noContent, postQuietly } from '../client/request'

type Application = {
  note: string
  /** The keyword as the user typed it, and its translation. */
  org_keyword: string
  trans_keyword: string
}
const applyCreate = postQuietly<Application & { image_key: null }, void>('/Search/applyCreate', requiredOrEmpty(noContent))
export const searchApplyCreate = (application: Application) => applyCreate({ ...application, image_key: null })

export type { applyCreate }
