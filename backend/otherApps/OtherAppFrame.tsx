import { ChevronLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { PageHeading } from '~/navigation/PageHeading'
import { Page } from '~/ui/layout/Page'

const looks = {
  wechat: { name: '微信', ground: 'bg-[#07c160]' },
  alipay: { name: '支付宝', ground: 'bg-[#1677ff]' },
  qq: { name: 'QQ', ground: 'bg-[#0099ff]' },
}

interface OtherAppFrameProps {
  app: keyof typeof looks
  /** Called when the user taps the link back to this app, which phones show at the top. */
  onReturn: () => void
  /** Buttons for unusual endings, such as a failed payment. */
  footer?: ReactNode
  children: ReactNode
}

export const OtherAppFrame = ({ app, onReturn, footer, children }: OtherAppFrameProps) => (
  <Page>
    <header
      className={`grid shrink-0 grid-cols-[1fr_auto_1fr] items-center pt-[env(safe-area-inset-top)] text-white ${looks[app].ground}`}
    >
      <button className="flex h-44 items-center gap-2 pl-9 text-13 active:opacity-60" onClick={onReturn}>
        <ChevronLeft size={18} aria-hidden />
        澄岫市集
      </button>
      <PageHeading className="font-semibold text-16">{looks[app].name}</PageHeading>
    </header>
    <div className="flex flex-1 flex-col">{children}</div>
    <footer className="px-30 pb-24 text-center text-12 text-ash leading-18">
      这是演示用的{looks[app].name}，不会离开浏览器
      {footer && <div className="mt-6 flex justify-center gap-24">{footer}</div>}
    </footer>
  </Page>
)

export const FooterButton = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <button className="h-40 text-slate underline underline-offset-4 active:opacity-60" onClick={onClick}>
    {children}
  </button>
)
