using Vantor.Sys.Quest;

namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of an ordinary NPC. An NPC can be part of the map's background; its model is then borrowed from there.</summary>
public sealed class NormalNpcView : NpcView
{
    /// <summary>The model's parent in the background; null if the model isn't part of the background.</summary>
    private Transform? _background;

    public override void SetupRenderObj(UnitData data)
    {
        if (data is not NormalNpcData { isStaticNPC: true } npcData)
        {
            base.SetupRenderObj(data);
            return;
        }
        var model = layerView.logic.mapLogic.map.GetStaticNPCGo(npcData.npcId);
        if (model == null)
        {
            WorldMapSystem.LogWarning("npcId:{0} npcGo==null", npcData.npcId);
        }
        else
        {
            _background = model.Transform.Parent;
            model.Transform.SetParent(Transform);
            model.SetLayerRecursively(Layer);
            SetViewGo(EViewGo.Island, model); // in place of the island that other NPCs have
        }
        ShowLabels();
    }

    public override void CleanRenderObj()
    {
        if (_background != null && GetViewGo(EViewGo.Island) is var model && model != null)
        {
            RemoveViewGoConnection(EViewGo.Island);
            model.Transform.SetParent(_background);
            model.SetLayerRecursively(0); // the default layer
        }
        _background = null;
        base.CleanRenderObj();
    }

    /// <summary>Adds the island, with the scale and the rotation that the map file contains.</summary>
    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        if (Record is NormalNpcData record)
        {
            island.Transform.LocalScale = new Vector3(record.scale);
            island.Transform.LocalEulerAngles = new Vector3(0, record.rotation, 0);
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

    /// <summary>Shows a mark if the NPC has a task in a quest. The mark removes itself when the task is done.</summary>
    private void MarkQuest(float elapsed = 0)
    {
        if (visiable && Npc != null && GetHUD(HUDType.Task) == null && Record is { } record
            && QuestSys.GetInstance().GetNPCQuestType(Npc.Id) is QuestSys.Dialogue or QuestSys.KillMonster)
        {
            CreateHUD(HUDType.Task, record, HUD_UIType._3D, null);
        }
    }
}
