import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { changeAvatar } from '~/features/account/changeAvatar'
import { MyAvatar } from '~/features/account/MyAvatar'
import { showNicknameEditDialog } from '~/features/account/openers'
import { openAddressListPage, openRealNameListPage } from '~/features/address/openers'
import { usePageState } from '~/navigation/LayersView'
import { sideSheet } from '~/navigation/opener'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { displayPreferences } from '~/stores/appearance/displayPreferences'
import { searchSettings } from '~/stores/search/searchSettings'
import { balanceUse } from '~/stores/user/balanceUse'
import { ownName, personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { Switch } from '~/ui/input/Switch'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { RetryLine } from '~/ui/state/RetryLine'
import { formatByteSize } from './localCaches'
import { openBlockedGoodsPage, openBlockedSellersPage } from './openers'
import { balancePolicies, Settings } from './Settings'
import { signOut } from './signOut'
import { chosenSitesText } from './sites/searchSites'

const openSearchSitesDrawer = sideSheet(() => import('./sites/SearchSitesDrawer'))

export default observer(function SettingsPage() {
  const settings = usePageState(() => new Settings())
  useEffect(settings.refresh, [settings, userStore.currentUserId])
  useAppEvents(settings.refresh, 'absence')
  return (
    <Page background="bg-ground">
      <TitleBar title="设置" />
      {personalCenter.hasFailed && <RetryLine onRetry={settings.refresh} />}
      <Person settings={settings} />
      <Searches />
      <BlockedRows />
      <BalanceAndCache settings={settings} />
      {userStore.isLoggedIn && (
        <Button variant="outline" className="mx-15 mt-24 bg-white" onClick={signOut}>
          退出登录
        </Button>
      )}
    </Page>
  )
})

const Person = observer(function Person({ settings }: { settings: Settings }) {
  const { phone, is_auth } = personalCenter.value?.user_info ?? {}
  return (
    <Section>
      <Rows>
        <Row label="头像" value={<MyAvatar className="size-51" />} onClick={() => runIfLoggedIn(changeAvatar)} />
        <Row label="昵称" value={ownName()} onClick={() => runIfLoggedIn(showNicknameEditDialog)} />
        <Row label="手机号" value={phone} />
        <Row
          label="邀请码"
          value={<CopyableText text={settings.inviteCode.value} />}
          chevron={false}
          onClick={() => runIfLoggedIn(settings.copyInviteCode)}
        />
        <Row label="地址管理" value="编辑" onClick={openAddressListPage} />
        <Row
          label="实名认证"
          hint="个人信息将加密管理，仅限海关清关所用"
          value={is_auth !== undefined && (is_auth ? '已认证' : '未认证')}
          onClick={openRealNameListPage}
        />
      </Rows>
    </Section>
  )
})

const CopyableText = ({ text }: { text?: string }) => (
  <span className="flex items-center gap-4">
    {text}
    <Art name="copy_icon" label="复制" />
  </span>
)

const Searches = observer(function Searches() {
  const { translate, goodsDetailDefaultTranslate, change, setGoodsDetailDefaultTranslate } = searchSettings
  const { scaleFont, setScaleFont } = displayPreferences
  return (
    <Section>
      <Rows>
        <Row label="默认搜索站点" value={chosenSitesText()} onClick={openSearchSitesDrawer} />
        <Row label="随系统字体大小一起缩放" control={<Switch checked={scaleFont} onChange={setScaleFont} />} />
        <Row
          label="搜索智能翻译（当前设备）"
          control={<Switch checked={translate} onChange={(isOn) => change({ translate: isOn })} />}
        />
        <Row
          label="商品详情介绍自动翻译（当前设备）"
          control={<Switch checked={goodsDetailDefaultTranslate} onChange={setGoodsDetailDefaultTranslate} />}
        />
      </Rows>
    </Section>
  )
})

const BlockedRows = observer(function BlockedRows() {
  const { blocked_goods_count, blocked_sellers_count } = personalCenter.value?.user_search_block ?? {}
  return (
    <Section>
      <Rows>
        <Row label="已屏蔽商品" value={blocked_goods_count} onClick={openBlockedGoodsPage} />
        <Row label="已屏蔽卖家" value={blocked_sellers_count} onClick={openBlockedSellersPage} />
      </Rows>
    </Section>
  )
})

const BalanceAndCache = observer(function BalanceAndCache({ settings }: { settings: Settings }) {
  return (
    <Section>
      <Rows>
        <Row label="余额自动使用设置" value={balancePolicies[balanceUse.policy]} onClick={settings.chooseBalancePolicy} />
        <Row label="清除缓存" value={formatByteSize(settings.cacheSize)} onClick={settings.clearCaches} />
      </Rows>
    </Section>
  )
})
