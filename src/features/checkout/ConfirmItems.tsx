import './blink.css'
import { CheckBox } from '~/ui/input/CheckBox'

interface ConfirmItemsProps {
  items: string[]
  ticks: boolean[]
  onFlip: (place: number) => void
  /** Lets those that are not ticked blink, once. */
  isPointing: boolean
  onPointed: () => void
}

/** Statements that the user has to tick one by one. */
export const ConfirmItems = ({ items, ticks, onFlip, isPointing, onPointed }: ConfirmItemsProps) =>
  items.map((text, place) => (
    // biome-ignore lint/a11y/noLabelWithoutControl: it holds the box
    <label key={place} className="flex gap-10 border-fog py-12 text-14 leading-20 not-last:border-b">
      <CheckBox checked={ticks[place] ?? false} onChange={() => onFlip(place)} />
      <span className={isPointing && !ticks[place] ? 'blink' : ''} onAnimationEnd={onPointed}>
        {text}
      </span>
    </label>
  ))
