import { rewardNeeds } from '~/api/posts/codes'
import { findTopicTags } from '~/ui/text/HighlightedText'

interface Written {
  content: string
  photos: readonly unknown[]
}

const { letters, pictures } = rewardNeeds

/** For the text, the photos and the tags, each from 0 to 1. */
export const rewardProgress = ({ content, photos }: Written) =>
  [content.length / letters, photos.length / pictures, findTopicTags(content).length].map((part) => Math.min(1, part))

export function reviewPointsHint({ content, photos }: Written, reward: number) {
  const length = content.length
  if (!reward) return ''
  if (length < letters) return `当前已填写${length}字，还差${letters - length}字可获得${reward}积分哦~`
  if (photos.length < pictures) return `添加${pictures}张图片后可获得${reward}积分哦~`
  return findTopicTags(content).length ? '' : `添加1个关键词或话题可获得${reward}积分哦~`
}
