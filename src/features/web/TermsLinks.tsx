import type { OwnPage } from '~/api/client/ownPages'
import { openOwnWebPage } from './openOwnWebPage'

export const TermsLinks = () => (
  <>
    <Terms path="/Help/serviceprotocol">《用户协议》</Terms>和<Terms path="/Help/privacypolicy">《隐私政策》</Terms>
  </>
)

const Terms = ({ path, children }: { path: OwnPage; children: string }) => (
  <button className="tap-margin-0/6 text-ink" onClick={() => openOwnWebPage(path)}>
    {children}
  </button>
)
