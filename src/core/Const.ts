export { Const, ConstForGame } from '../model/rules'
