import { miniProgramType, miniProgramTypes } from '~/features/otherApps/weChat'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { pushMessages } from '~/ui/feedback/push/pushMessages'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { useSettingChange } from '../useSettingChange'
import { askText } from './openers'

const typeTones = ['text-green', 'text-red', 'text-[#c9a100]']

const samplePush = {
  notification: { title: '竞拍即将结束', body: '您关注的商品还有10分钟截止' },
  data: { action: 'vo://mall/my/auction?push_id=1' },
}

async function deliverPush() {
  const text = await askText({ title: '推送消息', value: JSON.stringify(samplePush, null, 1), multiline: true })
  try {
    if (text) pushMessages.show(JSON.parse(text))
  } catch (error) {
    showToastMessage(messageOf(error))
  }
}

export function OtherApps() {
  const change = useSettingChange()
  const chooseType = change(async () => {
    const index = await showChoiceSheet({ title: '微信小程序类型', labels: miniProgramTypes, index: miniProgramType.chosen })
    if (index !== undefined) miniProgramType.chosen = index
  })
  return (
    <Section>
      <Rows>
        <Row
          label="微信小程序类型"
          value={<b className={typeTones[miniProgramType.chosen]}>{miniProgramTypes[miniProgramType.chosen]}</b>}
          onClick={chooseType}
        />
        <Row label="收到推送" onClick={deliverPush} />
      </Rows>
    </Section>
  )
}
