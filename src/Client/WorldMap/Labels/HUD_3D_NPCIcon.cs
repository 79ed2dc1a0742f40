namespace Vantor.Game.WorldMap;

/// <summary>The portrait of an NPC, which can be recognised from far away.</summary>
public sealed class HUD_3D_NPCIcon : HUD_3D_Base
{
    public override void RefreshUI(object? param)
    {
        if (NpcRows.Find(UnitLayoutInfo.GetNpcId(data)) is { } npc)
        {
            Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(npc.RoleIcon);
        }
    }
}
