import envelope from '@lobehub/fluent-emoji-3d/assets/1f9e7.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import party from '@lobehub/fluent-emoji-3d/assets/1f389.webp'
import type { ReactNode } from 'react'
import type { InviterInfo } from '~/api/account/account'
import { PopupCard } from '~/ui/feedback/popups/PopupCard'

interface InvitationFrameProps {
  title: string
  /** Shows no gift above the title. */
  isPlain?: boolean
  onClose: () => void
  children: ReactNode
}

export const InvitationFrame = ({ title, isPlain, onClose, children }: InvitationFrameProps) => (
  <PopupCard onClose={onClose}>
    {!isPlain && (
      <div className="-mb-16 flex h-136 items-end justify-center bg-linear-to-b from-[#ffb8cf] to-[#ffe0e9] pb-26 low:hidden">
        <img className="-mr-8 size-48 -rotate-12" src={party} alt="" />
        <img className="size-100" src={gift} alt="" />
        <img className="-ml-8 size-48 rotate-12" src={envelope} alt="" />
      </div>
    )}
    <div className="relative rounded-t-16 bg-white pt-20 text-center">
      <h2 className="px-20 font-semibold text-16">{title}</h2>
      {children}
    </div>
  </PopupCard>
)

export const InviterRows = ({ inviter }: { inviter?: InviterInfo }) => (
  <dl className="mx-20 mt-15 divide-y divide-line rounded-12 bg-mist px-12 text-14">
    <InviterRow label="邀请人：" value={inviter?.nickname || inviter?.display_name} />
    <InviterRow label="邀请码：" value={inviter?.invite_code} />
  </dl>
)

const InviterRow = ({ label, value }: { label: string; value?: string }) => (
  <div className="flex min-h-44 items-center justify-between gap-12">
    <dt className="shrink-0 text-slate">{label}</dt>
    <dd className="truncate font-medium">{value}</dd>
  </div>
)

export const Outcome = ({ children }: { children: ReactNode }) => (
  <p className="text-balance px-20 py-15 text-14 text-slate leading-21">{children}</p>
)
