import { timeText } from '~/api/client/chinaTime'
import { hostChoice } from '~/api/client/hosts'
import { debugServerTime } from '~/api/client/request'
import { clearStorage } from '~/stores/storage/StoredValue'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { useSettingChange } from '../useSettingChange'
import { askText, askTime, openEmptyStylePreviewPage, openFontPreviewPage } from './openers'

function clearFlags() {
  clearStorage()
  showToastMessage('标记位已清除！')
}

async function chooseTime() {
  const answer = await askTime({ time: debugServerTime.value })
  if (answer) debugServerTime.value = answer.time
}

async function chooseHost() {
  const host = await askText({ title: 'Host', value: hostChoice.override })
  if (host !== undefined) hostChoice.override = host
}

export function Samples() {
  const change = useSettingChange()
  const time = debugServerTime.value
  return (
    <Section>
      <Rows>
        <Row label="清空启动弹窗标记和本地保存标记位" onClick={clearFlags} chevron={false} />
        <Row label="字体测试" onClick={openFontPreviewPage} />
        <Row label="时间选择" value={time && timeText(time.getTime())} onClick={change(chooseTime)} />
        <Row
          label="接口Host地址"
          value={hostChoice.override && <span className="text-red">{hostChoice.override}</span>}
          onClick={change(chooseHost)}
        />
        <Row label="空白样式" onClick={openEmptyStylePreviewPage} />
      </Rows>
    </Section>
  )
}
