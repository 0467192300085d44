import { Check } from 'lucide-react'
import { currentApiEnvironment, realmTypes } from '~/api/client/hosts'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { applyRealm } from '../settings'
import { useSettingChange } from '../useSettingChange'

export function BackEnd() {
  const change = useSettingChange()
  const current = currentApiEnvironment()
  return (
    <Section>
      <Rows>
        {realmTypes.map((realm) => (
          <Row
            key={realm}
            label={realm}
            value={realm === current && <Check size={18} aria-label="当前" />}
            chevron={false}
            onClick={change(() => applyRealm(realm))}
          />
        ))}
      </Rows>
    </Section>
  )
}
