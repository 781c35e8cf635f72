export { headLayout as default } from './PetHeadItem';
