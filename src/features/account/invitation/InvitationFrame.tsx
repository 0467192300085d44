import type { ReactNode } from 'react'
import type { InviterInfo } from '~/api/account'
import { Art } from '~/ui/art/Art'

interface InvitationFrameProps {
  title: string
  /** The ring below the card closes. */
  onClose: () => void
  children: ReactNode
}

/** A pink card under a present. */
export const InvitationFrame = ({ title, onClose, children }: InvitationFrameProps) => (
  <div className="flex w-300 flex-col items-center text-[#fd5e8f]">
    <Art name="assets/mine/invite_pop_bcg.png" className="pointer-events-none relative z-1 -mb-65" />
    <section className="flex w-full flex-col items-center rounded-12 border-2 border-current bg-linear-to-t from-[#ffeaf0] to-white px-15 pt-66 pb-20 text-center text-16">
      <h2 className="mb-16 font-bold text-20">{title}</h2>
      {children}
    </section>
    <button className="mt-24 p-6 active:opacity-70" aria-label="关闭" onClick={onClose}>
      <Art name="assets/close_hollow_out_white.png" className="size-34" />
    </button>
  </div>
)

/** Who invited, and with which code. */
export const InviterRows = ({ inviter }: { inviter?: InviterInfo }) => (
  <dl className="mb-12 grid w-full grid-cols-1 gap-4">
    <InviterRow icon="people" label="邀请人：" value={inviter?.nickname || inviter?.display_name} />
    <InviterRow icon="pwd" label="邀请码：" value={inviter?.invite_code} />
  </dl>
)

const InviterRow = ({ icon, label, value }: { icon: string; label: string; value?: string }) => (
  <div className="flex h-41 items-center gap-2 rounded-6 bg-[#ffe4ec] px-5">
    <Art name={`assets/mine/invite_${icon}_icon.png`} className="shrink-0" />
    <dt className="shrink-0">{label}</dt>
    <dd className="truncate font-bold">{value}</dd>
  </div>
)

interface PinkButtonProps {
  className?: string
  onClick: () => void
  children: string
}

export const PinkButton = ({ className = 'w-200', onClick, children }: PinkButtonProps) => (
  <button
    className={`h-46 rounded-full bg-[#fd5e8f] text-white transition-opacity active:opacity-70 ${className}`}
    onClick={() => onClick()}
  >
    {children}
  </button>
)
