import { pushService } from '~/device/push'
import { miniProgramTypes, type OtherApp, type Outcome, otherApps } from '~/features/otherApps/otherApps'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { Switch } from '~/ui/input/Switch'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { askText } from '../asking'
import { useChange } from '../change'

const apps: Record<OtherApp, string> = { wechat: '已安装微信', alipay: '已安装支付宝', qq: '已安装QQ', service: '客服可用' }

const outcomes: { outcome?: Outcome; label: string }[] = [
  { label: '由我选择' },
  { outcome: 'done', label: '成功' },
  { outcome: 'cancelled', label: '取消' },
  { outcome: 'failed', label: '失败' },
  { outcome: 'silent', label: '没有回应' },
]

const typeTones = ['text-green', 'text-red', 'text-[#c9a100]']

const samplePush = {
  notification: { title: '竞拍即将结束', body: '您关注的商品还有10分钟截止' },
  data: { action: 'vo://mall/my/auction?push_id=1' },
}

async function deliverPush() {
  const text = await askText({ title: '推送消息', value: JSON.stringify(samplePush, null, 1), multiline: true })
  try {
    if (text) pushService.deliver(JSON.parse(text))
  } catch (error) {
    showToastMessage(messageOf(error))
  }
}

function setInstalled(app: OtherApp, isInstalled: boolean) {
  const { missing = [], ...preset } = otherApps.preset()
  otherApps.arrange({ ...preset, missing: isInstalled ? missing.filter((other) => other !== app) : [...missing, app] })
}

/** How the phone around the app behaves. */
export function OtherApps() {
  const change = useChange()
  const chosen = outcomes.findIndex(({ outcome }) => outcome === otherApps.preset().outcome)
  const chooseOutcome = change(async () => {
    const index = await showChoiceSheet({
      title: '支付和分享结果',
      labels: outcomes.map(({ label }) => label),
      index: chosen,
    })
    if (index !== undefined) otherApps.arrange({ ...otherApps.preset(), outcome: outcomes[index]?.outcome })
  })
  const chooseType = change(async () => {
    const index = await showChoiceSheet({ title: '微信小程序类型', labels: miniProgramTypes, index: otherApps.miniProgramType })
    if (index !== undefined) otherApps.miniProgramType = index as typeof otherApps.miniProgramType
  })
  return (
    <Section>
      <Rows>
        <Row
          label="微信小程序类型"
          value={<b className={typeTones[otherApps.miniProgramType]}>{miniProgramTypes[otherApps.miniProgramType]}</b>}
          onClick={chooseType}
        />
        <Row label="支付和分享结果" value={outcomes[chosen]?.label} onClick={chooseOutcome} />
        {(Object.keys(apps) as OtherApp[]).map((app) => (
          <Row
            key={app}
            label={apps[app]}
            control={<Switch checked={otherApps.isInstalled(app)} onChange={change((isOn) => setInstalled(app, isOn))} />}
          />
        ))}
        <Row label="收到推送" onClick={deliverPush} />
      </Rows>
    </Section>
  )
}
