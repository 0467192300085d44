export { openCardPage } from '~/features/cards/openers'
