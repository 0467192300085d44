import { openActionLink } from '~/navigation/links'
import { Fact } from '~/ui/layout/facts/Fact'
import { Section } from '~/ui/layout/Section'
import type { SectionProps } from '../SectionProps'

export default ({ goods, page: { scene } }: SectionProps) => (
  <Section className="px-15 py-10">
    {goods.ext_info?.others?.maker_info.map(({ label, value }, line) => (
      <Fact
        key={line}
        label={label}
        value={value.map(({ title, action }, index) => (
          <button
            key={index}
            className="tap-margin-8/5 ml-auto block text-right text-blue not-first:mt-10 active:opacity-60"
            onClick={() => openActionLink(action, { scene })}
          >
            {title}
          </button>
        ))}
      />
    ))}
  </Section>
)
