import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openMonopolyPage } from '~/features/activities/openers'
import { MessageBell } from '~/features/messages/MessageBell'
import { openMessageOverviewPage } from '~/features/messages/openers'
import { openSettingsPage, openSkinsPage } from '~/features/settings/openers'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { Art } from '~/ui/art/Art'
import { withLoading } from '~/ui/feedback/feedback'

export const MineTopBar = observer(function MineTopBar() {
  const { score_info, user_info } = personalCenter.value ?? {}
  const checkIn = () => {
    sendUserActionEvent({ ns: 'profile', mt: 'signin' })
    openMonopolyPage({ avatar: user_info?.avatar })
  }
  return (
    <header className="flex h-[calc(env(safe-area-inset-top)+44px)] shrink-0 items-center px-6 pt-[env(safe-area-inset-top)]">
      <BarButton onClick={() => openMessageOverviewPage()}>
        <MessageBell />
      </BarButton>
      <BarButton ariaLabel="设置" onClick={() => openWithUser(openSettingsPage)}>
        <Art name="mine_settings" />
      </BarButton>
      <BarButton ariaLabel="会员皮肤" onClick={() => openWithUser(openSkinsPage)}>
        <Art name="mine_skin_icon" />
      </BarButton>
      <BarButton ariaLabel={score_info?.is_sign_in ? '大富翁，今日已签到' : '大富翁'} className="ml-auto px-9" onClick={checkIn}>
        <Art name={score_info?.is_sign_in ? 'checked' : 'checkin'} />
      </BarButton>
    </header>
  )
})

async function openWithUser(open: () => Promise<void>) {
  const isSignedOut = !userStore.isLoggedIn
  if (!(await ensureLoggedInAsync())) return
  if (isSignedOut) await withLoading(personalCenter.refresh)
  open()
}

interface BarButtonProps {
  ariaLabel?: string
  className?: string
  onClick: () => void
  children: ReactNode
}

const BarButton = ({ ariaLabel, className = 'w-40', onClick, children }: BarButtonProps) => (
  <button
    className={`grid h-44 place-items-center transition-opacity active:opacity-50 ${className}`}
    aria-label={ariaLabel}
    onClick={onClick}
  >
    {children}
  </button>
)
