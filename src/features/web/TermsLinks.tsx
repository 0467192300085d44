import type { OwnPage } from '~/api/client/ownPages'
import { openOwnWebPage } from './openOwnWebPage'

export const TermsLinks = () => (
  <>
    <Terms path="/Help/serviceprotocol">《用户协议》</Terms>和<Terms path="/Help/privacypolicy">《隐私政策》</Terms>
  </>
)

const Terms = ({ path, children }: { path: OwnPage; children: string }) => (
  <button className="relative text-ink before:absolute before:-inset-y-6 before:inset-x-0" onClick={() => openOwnWebPage(path)}>
    {children}
  </button>
)
