import { ApiError } from '~/api/client/request'
import { refusalOf, type SearchRefusal } from '~/api/search/transport'
import { showToastMessage } from '~/ui/feedback/feedback'

export const refusalTexts: Record<SearchRefusal, string> = {
  asleep: '（。・＿・。）\n搜索服务打瞌睡了，技术小哥正在紧急叫醒中，请稍后再来',
  sensitive: '（。・＿・。）\n检查到搜索关键字包含敏感词',
}

/** The page shows the reason in its own words, and the toast shows those of the back end. */
export function showRefusal(error: unknown) {
  const refusal = refusalOf(error)
  if (refusal && error instanceof ApiError) showToastMessage(error.message)
  return refusal
}

/** If the request is refused, the error has the same text as a refused search. */
export async function withSearchRefusalText<Result>(response: Promise<Result>) {
  try {
    return await response
  } catch (error) {
    const refusal = showRefusal(error)
    throw refusal && error instanceof ApiError ? new ApiError(refusalTexts[refusal], error.code) : error
  }
}
