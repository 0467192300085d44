import { Choice } from '~/ui/input/choices/Choice'

export interface VariantOption {
  text: string
  isChosen: boolean
  /** Whether a variant in stock has this option, and those chosen in the other groups. */
  isAvailable: boolean
  swatch?: string
}

interface VariantOptionsProps {
  title: string
  isColour?: boolean
  options: VariantOption[]
  onChoose: (index: number) => unknown
}

export const VariantOptions = ({ title, isColour, options, onChoose }: VariantOptionsProps) => (
  <section className="mb-18">
    <h3 data-section={options.some(({ isChosen }) => isChosen) ? undefined : 'options'} className="font-semibold text-16">
      {title}
      {isColour && <small className="ml-8 font-normal text-12 text-slate">色值仅供参考</small>}
    </h3>
    <div className="mt-10 flex flex-wrap gap-8">
      {options.map(({ text, isChosen, isAvailable, swatch }, index) => (
        <Choice key={index} chosen={isChosen} unavailable={!isAvailable && '缺货'} onClick={() => onChoose(index)}>
          {swatch && (
            <i
              className="forced-color-adjust-none -ml-4 size-24 rounded-full ring-1 ring-black/10 ring-inset"
              style={{ background: swatch }}
            />
          )}
          {text}
        </Choice>
      ))}
    </div>
  </section>
)
