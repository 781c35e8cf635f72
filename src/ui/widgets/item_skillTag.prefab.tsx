export { skillTagLayout as default } from './SkillTag';
