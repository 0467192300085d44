import { headingOf } from './accessibleNames'

/** The longest time between two quick taps, in milliseconds. */
export const pairedTap = 450

const controls = 'button, a, label, input'

/** Leaves out figures, since a price or a clock in a button may change at any time. */
const wordsOf = (text: string | null) => text?.replace(/[\d.,:]+/g, '')

/**
 * Keeps the second of two quick taps from pressing a button that only the first one has brought. For a moment, a new button takes
 * no taps, nor does one whose text has changed. Under a new heading, no button does.
 */
export function holdFreshControls(popup: HTMLElement) {
  let heading = headingOf(popup)
  const watcher = new MutationObserver((changes) => {
    const isNew = heading !== headingOf(popup)
    heading = headingOf(popup)
    for (const control of isNew ? popup.querySelectorAll(controls) : changes.flatMap(freshIn))
      control.animate({ pointerEvents: ['none', 'none'] }, pairedTap)
  })
  watcher.observe(popup, { subtree: true, childList: true, characterData: true, characterDataOldValue: true })
  return () => watcher.disconnect()
}

function freshIn({ type, target, oldValue, addedNodes, removedNodes }: MutationRecord) {
  const holder = (target instanceof Element ? target : target.parentElement)?.closest(controls)
  if (holder) {
    const [before, after] = type === 'characterData' ? [oldValue, target.textContent] : [textOf(removedNodes), textOf(addedNodes)]
    return wordsOf(before) === wordsOf(after) ? [] : [holder]
  }
  const added = [...addedNodes].filter((node) => node instanceof Element)
  return added.flatMap((element) => [element, ...element.querySelectorAll('*')]).filter((part) => part.matches(controls))
}

const textOf = (nodes: NodeList) => [...nodes].map(({ textContent }) => textContent).join('')
