import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { cardPages } from '~/api/content/cardPages'
import { openPhoneSettings } from '~/device/permissions'
import { isPhoneApp } from '~/device/phone'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Page } from '~/ui/layout/Page'
import { SettingsEntryRow } from '~/ui/layout/rows/SettingsEntryRow'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { openPrivacySwitchPage } from './openers'
import { Permissions } from './Permissions'

export default observer(function PrivacyPage() {
  const permissions = usePageState(() => new Permissions())
  const { camera, microphone, change } = permissions
  useEffect(permissions.watch, [permissions])
  return (
    <Page background="bg-ground">
      <TitleBar title="隐私设置" />
      <p className="px-15 pt-9 text-13 text-slate leading-20">
        为了给您更好的体验，澄岫市集会在特定场景下申请以下系统权限。您可以随时在{isPhoneApp ? '手机的设置' : '浏览器的网站设置'}
        中更改。
      </p>
      <Section className="">
        <PermissionRow
          title="允许澄岫市集访问相机"
          page={cardPages.cameraPermission}
          state={camera}
          onClick={() => change('camera')}
        />
        {/* The app can only read the photos that the user picks, so this permission always counts as given. */}
        <PermissionRow
          title="允许澄岫市集访问相册"
          page={cardPages.photosPermission}
          state={true}
          onClick={() => (isPhoneApp ? openPhoneSettings() : showToastMessage('仅会读取您选中的照片'))}
        />
        <PermissionRow
          title="允许澄岫市集访问麦克风"
          page={cardPages.microphonePermission}
          state={microphone}
          onClick={() => change('microphone')}
        />
        <SettingsEntryRow
          title="推荐管理"
          subtitle="管理个性化推荐内容展示"
          onClick={() => openPrivacySwitchPage({ kind: 'recommend' })}
        />
        <SettingsEntryRow
          title="剪切板设置"
          subtitle="管理读取剪切板功能"
          onClick={() => openPrivacySwitchPage({ kind: 'clipboard' })}
        />
      </Section>
    </Page>
  )
})

interface PermissionRowProps {
  title: string
  /** The card page that explains the permission. */
  page: string
  state?: boolean
  onClick: () => void
}

const PermissionRow = ({ page, ...row }: PermissionRowProps) => (
  <SettingsEntryRow {...row} subtitle="查看权限说明" onSubtitleClick={() => openActionLink(`vo://mall/card?page_id=${page}`)} />
)
