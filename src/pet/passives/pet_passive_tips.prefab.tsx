export { tipLayout as default } from './PetPassiveTips';
