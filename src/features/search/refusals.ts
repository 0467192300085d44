import { ApiError } from '~/api/road/request'
import { refusalOf, type SearchRefusal } from '~/api/search/transport'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Why a search finds nothing, for the place where its results would be. */
export const refusalTexts: Record<SearchRefusal, string> = {
  asleep: '（。・＿・。）\n搜索服务打瞌睡了，技术小哥正在紧急叫醒中，请稍后再来',
  sensitive: '（。・＿・。）\n检查到搜索关键字包含敏感词',
}

/** Answers why a search was refused, if it was. The page says that in its own words, and what the back end says of it shows for a moment. */
export function hearRefusal(error: unknown) {
  const refusal = refusalOf(error)
  if (refusal && error instanceof ApiError) showToastMessage(error.message)
  return refusal
}

/** Shops are read by way of the search: when that refuses, their pages say so in the same words as its results. */
export async function inWordsOfSearch<Answer>(asked: Promise<Answer>) {
  try {
    return await asked
  } catch (error) {
    const refusal = hearRefusal(error)
    throw refusal && error instanceof ApiError ? new ApiError(refusalTexts[refusal], error.code) : error
  }
}
