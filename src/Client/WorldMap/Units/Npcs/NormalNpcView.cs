using Vantor.Sys.Quest;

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
        MarkQuest();
    }

    protected override void Activated() => SysTimer.GetInstance().AddOneSecondTimer(MarkQuest);

    protected override void Deactivated() => SysTimer.GetInstance().RemoveOneSecondTimer(MarkQuest);

    /// <summary>Quests also come while he is seen. The mark goes by itself.</summary>
    private void MarkQuest(float elapsed = 0)
    {
        if (visiable && Npc != null && GetHUD(HUDType.Task) == null && Record is { } record
            && QuestSys.GetInstance().GetNPCQuestType(Npc.Id) is QuestSys.Dialogue or QuestSys.KillMonster)
        {
            CreateHUD(HUDType.Task, record, HUD_UIType._3D, null);
        }
    }
}
