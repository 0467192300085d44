/** Goods whose fees come without facts have these after the shop. */
export { default } from '../baseInfo'
