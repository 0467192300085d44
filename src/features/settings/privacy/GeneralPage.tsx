import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Sheet } from '~/ui/layout/Sheet'
import { TitleBar } from '~/ui/layout/TitleBar'
import { cancelAccount, openPrivacyPage } from './openers'

export default function GeneralPage() {
  return (
    <Page ground="bg-ground">
      <TitleBar title="通用" />
      <Sheet>
        <Rows>
          <Row label="隐私设置" onClick={openPrivacyPage} />
          <Row label="注销账户" onClick={cancelAccount} />
        </Rows>
      </Sheet>
    </Page>
  )
}
