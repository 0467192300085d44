import { Check } from 'lucide-react'
import { currentApiEnvironment, realmTypes } from '~/api/client/hosts'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { useSettingChange } from '../change'
import { applyRealm } from '../settings'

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
