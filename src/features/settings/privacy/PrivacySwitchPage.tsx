import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Switch } from '~/ui/input/Switch'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { type PrivacySwitchKind, privacySwitches } from './switches'

export default observer(function PrivacySwitchPage({ kind }: LayerProps<{ kind: PrivacySwitchKind }>) {
  const { title, label, hint, explanation, isOn, turn } = privacySwitches[kind]
  return (
    <Page background="bg-ground">
      <TitleBar title={title} />
      <p className="whitespace-pre-line px-15 py-8 text-13 text-slate leading-20">{explanation}</p>
      <Section>
        <Rows>
          <Row label={label} hint={hint} control={<Switch checked={isOn()} onChange={turn} />} />
        </Rows>
      </Section>
    </Page>
  )
})
