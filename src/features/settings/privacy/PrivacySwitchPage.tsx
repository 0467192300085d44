import { observer } from 'mobx-react-lite'
import type { Opened } from '~/navigation/opener'
import { Switch } from '~/ui/input/Switch'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { type PrivacySwitchKind, privacySwitches } from './switches'

export default observer(function PrivacySwitchPage({ kind }: Opened<{ kind: PrivacySwitchKind }>) {
  const { title, label, hint, explanation, isOn, turn } = privacySwitches[kind]
  return (
    <Page>
      <TitleBar title={title} />
      <p className="whitespace-pre-line border-line border-b-[0.5px] px-15 pt-6 pb-15 text-13 text-slate leading-20">
        {explanation}
      </p>
      <Rows>
        <Row label={label} hint={hint} control={<Switch checked={isOn()} onChange={turn} />} />
      </Rows>
    </Page>
  )
})
