import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { phone } from '~/device/phone'
import { buildSettings } from '~/device/settings'
import { openDeveloperSettingsPage } from '~/features/developer/openers'
import { showUpgradeDialog } from '~/features/upgrade/openers'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { page } from '~/navigation/opener'
import { appUpgrade } from '~/stores/config/upgrade'
import { userStore } from '~/stores/user/user'
import { Art } from '~/ui/art/Art'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { openGeneralPage } from '../privacy/openers'
import { signOut } from '../signOut'
import { shareLogFile } from './shareLogFile'

const openPictureTestPage = page(() => import('./PictureTestPage'))

export default observer(function AboutPage() {
  const [testsPictures, setTestsPictures] = useState(false)
  return (
    <Page background="bg-ground">
      <TitleBar title="关于" />
      <button className="flex h-200 flex-col items-center justify-center gap-18" onClick={openDeveloperSettingsPage}>
        <Art name="logo" label="澄岫市集" />
        <span className="text-13 text-slate tabular-nums">{`${phone.appVersion}(${buildSettings.buildNumber})`}</span>
      </button>
      <Section>
        <Rows>
          <Row label="通用" onClick={openGeneralPage} />
          <Row label="用户服务协议" onClick={() => openOwnWebPage('/Help/serviceprotocol')} />
          <Row label="隐私政策" onClick={() => openOwnWebPage('/Help/privacypolicy')} />
          <Row label="检查更新" onClick={checkForUpdate} />
          <Row label="日志导出" onClick={() => withLoading(shareLogFile)} />
          {testsPictures && <Row label="图片连接测试" onClick={openPictureTestPage} />}
          {userStore.isLoggedIn && <Row label="退出登录" onClick={signOut} />}
        </Rows>
      </Section>
      <button
        className="mt-auto px-30 pt-15 text-13 text-slate leading-20"
        tabIndex={-1}
        onClick={() => setTestsPictures(!testsPictures)}
      >
        澄岫市集
        <br />
        把日本好物带回家
      </button>
    </Page>
  )
})

const checkForUpdate = () =>
  appUpgrade.isAvailable ? showUpgradeDialog({ isForced: false }) : void showToastMessage('当前已是最新版本')
