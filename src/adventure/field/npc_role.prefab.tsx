import { prefab } from '../../engine';

/** A figure of the adventure field; its skeleton comes with the role that it plays. */
export default prefab(() => <skeleton name="npc_role" layer="LOOT_NPC" />);
