namespace Vantor.Game.WorldMap;

public sealed class NormalNpcView : NpcView
{
    /// <summary>The map's file says how large he is, and how he is turned.</summary>
    protected override void OnNpcIslandGoCreated(SceneObject made, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(made, npc);
        if (Record is NormalNpcData record)
        {
            made.Transform.LocalScale = new Vector3(record.scale);
            made.Transform.LocalEulerAngles = new Vector3(0, record.rotation, 0);
        }
    }

    protected override void ShowLabels()
    {
        base.ShowLabels();
        if (Npc is { RoleIcon: not 0 } && Record is { } record)
        {
            CreateHUD(HUDType.NpcIcon, record, HUD_UIType._3D, uiPoint);
        }
    }
}
