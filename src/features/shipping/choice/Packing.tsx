import type { PackingMethod } from '~/api/shipping/choice'
import { Choice } from '~/ui/input/choices/Choice'
import { Section } from '~/ui/layout/Section'

interface PackingProps {
  methods: PackingMethod[]
  chosen?: PackingMethod
  onChoose: (method: PackingMethod) => unknown
}

/** Lets the user choose between paying now, by the estimated weight, and having the parcel packed and weighed first. */
export const Packing = ({ methods, chosen, onChoose }: PackingProps) =>
  methods.length > 0 && (
    <Section>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(8em,1fr))] gap-8 text-14">
        {methods.map((method) => (
          <Choice key={method.type} chosen={method === chosen} onClick={() => onChoose(method)}>
            {method.title}
          </Choice>
        ))}
      </div>
      <p className="mt-8 whitespace-pre-line text-12 text-slate leading-17">{chosen?.description}</p>
    </Section>
  )
