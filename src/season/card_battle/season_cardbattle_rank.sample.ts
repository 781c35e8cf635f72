export { default } from '../rank/season_rank.sample';
