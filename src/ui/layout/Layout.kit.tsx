import { MapPin, Share2, Truck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { page } from '~/navigation/opener'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { Stepper } from '~/ui/input/Stepper'
import { Switch } from '~/ui/input/Switch'
import { Tabs } from '~/ui/input/strips/Tabs'
import { PagedList } from '~/ui/list/paging/PagedList'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Scroller } from '~/ui/list/Scroller'
import { BottomBar } from './BottomBar'
import { Page } from './Page'
import { Row, Rows } from './rows/Rows'
import { Section } from './Section'
import { TabPages } from './TabPages'
import { TitleBar, TitleBarButton } from './TitleBar'

const Screen = ({ children }: { children: ReactNode }) => (
  <div className="-mx-15 flex h-400 flex-col border-line border-y">{children}</div>
)
const showTap = () => showToastMessage('点击')
const long = '一个特别特别长的名字，长到一行无论如何也放不下，只好换行或者省略'

function SwitchRow() {
  const [on, setOn] = useState(true)
  return <Row label="为我推荐" hint="关闭后，首页不再按浏览记录推荐商品" control={<Switch checked={on} onChange={setOn} />} />
}

function Count() {
  const [count, setCount] = useState(1)
  return <Stepper value={count} onChange={setCount} />
}

const ManyRows = () => (
  <Rows>
    {Array.from({ length: 12 }, (_, index) => (
      <Row key={`${index + 1}`} label={`第${index + 1}行`} onClick={showTap} />
    ))}
  </Rows>
)

const openTransparentPage = page(async () => ({
  default: observer(() => (
    <Page background="bg-ground">
      <TitleBar title="会员中心" transparent className="text-white data-scrolled:text-ink" />
      <div className="h-260 bg-linear-to-b from-ink to-slate" />
      <Section>
        <ManyRows />
      </Section>
      <BottomBar>
        <Button className="flex-1">立即升级</Button>
      </BottomBar>
    </Page>
  )),
}))

export default {
  'Page, TitleBar, Rows, Row, BottomBar': (
    <Screen>
      <Page background="bg-ground">
        <TitleBar
          title="设置"
          actions={
            <TitleBarButton ariaLabel="分享" onClick={showTap}>
              <Share2 size={20} />
            </TitleBarButton>
          }
        />
        <Section>
          <Rows>
            <Row icon={<MapPin size={20} />} label="收货地址" value="3个" onClick={showTap} />
            <Row icon={<Truck size={20} />} label="物流通知" dot onClick={showTap} />
            <SwitchRow />
            <Row label="购买数量" value={<Count />} />
          </Rows>
        </Section>
        <Section>
          <Rows>
            <Row label="版本" value="3.2.0" />
          </Rows>
        </Section>
        <BottomBar>
          <Button variant="secondary" className="flex-1">
            取消
          </Button>
          <Button className="flex-1">保存</Button>
        </BottomBar>
      </Page>
    </Screen>
  ),
  'TitleBar: a long title': (
    <Screen>
      <Page>
        <TitleBar title={long} actions={<TitleBarButton onClick={showTap}>管理</TitleBarButton>} />
        <ManyRows />
      </Page>
    </Screen>
  ),
  'Page: with a PagedList': () => {
    const [list] = useState(
      () => new PagedQuery(byPageNumber(20, async (page) => Array.from({ length: 20 }, (_, id) => ({ id: page * 20 + id })))),
    )
    return (
      <Screen>
        <Page>
          <TitleBar title="浏览记录" />
          <PagedList list={list}>{({ id }) => <Row label={`第${id}件`} onClick={showTap} />}</PagedList>
          <BottomBar>
            <Button className="flex-1">清空</Button>
          </BottomBar>
        </Page>
      </Screen>
    )
  },
  'TabPages: swiped, or led by tabs': () => {
    const [tab, setTab] = useState('未使用')
    const tabs = ['未使用', '已使用', '已过期']
    return (
      <Screen>
        <Tabs options={tabs.map((value) => ({ value, label: value }))} value={tab} onChange={setTab} fullWidth />
        <TabPages tabs={tabs} value={tab} onChange={setTab}>
          {(name) => (
            <Scroller>
              <Row label={name} />
              <ManyRows />
            </Scroller>
          )}
        </TabPages>
      </Screen>
    )
  },
  'TitleBar: transparent': (
    <Button variant="secondary" onClick={() => openTransparentPage()}>
      打开
    </Button>
  ),
  'Row: long and empty': (
    <div className="-mx-15">
      <Rows>
        <Row label={long} value="短" onClick={showTap} />
        <Row label="收货地址" value={long} onClick={showTap} />
        <Row label="标题" hint={long} value="12,800日元" onClick={showTap} />
        <Row label="" />
      </Rows>
    </div>
  ),
}
