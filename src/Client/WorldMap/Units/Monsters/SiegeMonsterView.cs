namespace Vantor.Game.WorldMap;

/// <summary>
/// What the player sees of a monster in a siege or in a guild's hunt. The monster's island can have an emitter, a part that turns towards the target
/// and shoots. No island has one yet.
/// </summary>
public sealed class SiegeMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsWithEffect => true;

    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        FindEmitter();
    }
}
