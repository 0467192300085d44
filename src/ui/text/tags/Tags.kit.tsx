import { useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { MessageBellIcon } from './CountBadge'
import { Stars } from './Stars'
import { TagChip } from './TagChip'
import { TipTag } from './TipTag'

const Row = ({ children }: { children: React.ReactNode }) => <div className="flex flex-wrap items-center gap-6">{children}</div>
const long = '不支持与其他商品合并发货的超长标签文字会在一行的末尾用省略号收起来'

function StarsInput() {
  const [score, setScore] = useState(3)
  return <Stars score={score} size={24} gap={6} onChange={(index) => setScore(index + 1)} />
}

export default {
  'TagChip: plain': (
    <Row>
      <TagChip tag="全新" />
      <TagChip tag="免日本运费" />
      <TagChip tag="0|不可合并" />
      <TagChip tag={long} />
      <TagChip tag="" />
    </Row>
  ),
  'TagChip: coloured by the back end': (
    <Row>
      <TagChip tag={{ text: '稳途护PLUS', colors: ['#23489F', '#416EBC'], icon: '/picture/cam_silver.svg' }} />
      <TagChip tag={{ text: '8.5折', bg_color: '#EA4141' }} />
      <TagChip tag={{ text: '可分期', bg_color: '#FFFFFF', fg_color: '#7700D9', border_color: '#7700D9' }} />
      <TagChip tag={{ text: '颜色读不出', bg_color: 'red', fg_color: '#12' }} />
      <TagChip tag={{ text: '只有字色', fg_color: '#FFFFFF' }} />
    </Row>
  ),
  'TagChip: with a notice': (
    <Row>
      <TagChip tag={{ text: '易碎', err_msg: '此商品<b>易碎</b>，建议加固包装' }} />
      <TagChip
        tag={{
          text: '0|需要申报',
          err_msg: '请先填写申报信息',
          button: [
            { text: '去填写', type: 'edit' },
            { text: '知道了', type: 'confirm' },
            { text: '?', type: undefined },
          ],
        }}
        onButton={({ text }) => showToastMessage(text)}
      />
    </Row>
  ),
  TipTag: (
    <Row>
      <TipTag tip={{ text: '满5000日元免日本运费', dialog_content: '同一店铺满5000日元免日本国内运费' }} />
      <TipTag tip={{ text: long }} />
      <TipTag tip={{ text: '' }} />
    </Row>
  ),
  MessageBellIcon: (
    <div className="flex items-center gap-24">
      {[0, 3, 42, 120].map((count) => (
        <MessageBellIcon key={count} count={count} />
      ))}
    </div>
  ),
  'Stars: 0, 3, 3.1, 4.5, 7': (
    <div className="flex flex-col gap-6">
      {[0, 3, 3.1, 4.5, 7].map((score) => (
        <Stars key={score} score={score} size={18} />
      ))}
    </div>
  ),
  'Stars: only the filled ones': <Stars score={4.5} total={null} />,
  'Stars: exactly 3.3': <Stars score={3.3} size={18} gap={0} exact />,
  'Stars: to tap': <StarsInput />,
}
