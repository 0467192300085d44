import { observer } from 'mobx-react-lite'
import { hostChoice } from '~/api/client/hosts'
import { apiHosts, setHttpsFlag } from '~/stores/config/hosts'
import { usesProductionAi } from '~/stores/config/productionAi'
import { Switch } from '~/ui/input/Switch'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { chooseAiHost, goodsDebugTime, setAutoChangeHost } from '../settings'
import { useSettingChange } from '../useSettingChange'

export const Switches = observer(function Switches() {
  const change = useSettingChange()
  const isOnline = usesProductionAi.value
  return (
    <Section>
      <Rows>
        <Row label="开启https" control={<Switch checked={hostChoice.useHttps} onChange={change(setHttpsFlag)} />} />
        <Row label="开启Api域名切换" control={<Switch checked={apiHosts.autoChange} onChange={change(setAutoChangeHost)} />} />
        <Row
          label="Web Socket 环境(需重启才生效)"
          value={isOnline ? <b className="text-green">线上</b> : <b className="text-red">qa</b>}
          control={<Switch checked={isOnline} onChange={change(chooseAiHost)} />}
        />
        <Row label="商品详情加载时间" control={<Switch checked={goodsDebugTime.value} onChange={change(goodsDebugTime.set)} />} />
      </Rows>
    </Section>
  )
})
