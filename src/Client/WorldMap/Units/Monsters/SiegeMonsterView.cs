namespace Vantor.Game.WorldMap;

/// <summary>A monster of the siege, with something that turns towards whom it attacks.</summary>
public sealed class SiegeMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfTheStrong;

    protected override bool IsSeenComing => true;

    protected override void OnNpcIslandGoCreated(SceneObject made, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(made, npc);
        FindEmitter();
    }
}
