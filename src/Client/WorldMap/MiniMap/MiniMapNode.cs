using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.WorldMap;

namespace Vantor.UI.World;

/// <summary>The flag of an NPC or monster on the mini-map of a team dungeon.</summary>
public sealed class MiniMapNode : MapFlag
{
    private UnitData _unit = null!;

    /// <summary>The place that the flag marks, in the scene of the map.</summary>
    public Vector3 worldPos => _unit.worldPos;

    public void Init(UnitData unit, NPCInfo npc)
    {
        _unit = unit;
        Controls.Get<Label>("Text").Text = Text(npc.NameId);
        Controls.Get<Image>("Picture").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(npc.RoleIcon);
    }

    protected override void Created() => Controls.OnClick("Icon", () =>
    {
        if (WorldMapSystem.Instance.currentMap!.logic.homeLayerLogic.unitLayoutInfo.GetApproachPos_NPC(_unit.uType, _unit.id, out var cell))
        {
            WorldUIUtil.singleton.MoveToTargetPos(cell, EPathSource.ToTarget);
        }
    });
}
