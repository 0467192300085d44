import { expect, test } from 'vitest'
import { findTopicTags } from './HighlightedText'

test.each([
  ['今天 #相机 &尼康 真好', ['#相机', '&尼康']],
  ['#开箱#好物', ['#开箱', '#好物']],
  ['# 不是 & 话题 #', []],
  ['', []],
])('the topics in "%s" are %j', (text, topics) => {
  expect(findTopicTags(text)).toEqual(topics)
})
