/** If the goods' fees come without facts about it, these stand here, below the seller. */
export { default } from '../baseInfo'
