import { prefab } from '../../engine';

/** A figure of the adventure field; its skeleton comes with the role that it plays. Its size is what a finger hits. */
export default prefab(() => <skeleton name="npc_role" layer="LOOT_NPC" w={160} h={220} ay={0} />);
