import { observer } from 'mobx-react-lite'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { cancelAccount, openPrivacyPage } from './openers'

export default observer(function GeneralPage() {
  return (
    <Page background="bg-ground">
      <TitleBar title="通用" />
      <Section>
        <Rows>
          <Row label="隐私设置" onClick={openPrivacyPage} />
          <Row label="注销账户" onClick={cancelAccount} />
        </Rows>
      </Section>
    </Page>
  )
})
