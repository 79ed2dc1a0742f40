namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster in a siege or in a guild's hunt.</summary>
public sealed class SiegeMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsWithEffect => true;

    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        RegisterEmitter(); // the part that turns towards the target and shoots; no island has one yet
    }
}
