using GuildMsg;

namespace Vantor.UI.Guild.Territory;

/// <summary>A building that has no place in the layout yet.</summary>
public sealed class LayoutEditListPanel_BuildingItem : SkinPart
{
    private BUILD_INFO aBuildInfo = new();

    public event Action<BUILD_INFO>? OnLayoutEditListItemClickEvent;

    public void InitItem(BUILD_INFO building)
    {
        aBuildInfo = building;
        const int firstLook = 1; // how the building looks at the lowest levels
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(building.BuildId, firstLook);
        Controls.Get<Label>("Text_Name").Text = Text(SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(building.BuildId)?.NameId ?? 0);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{Math.Max(building.Level, 1)}"; // an unfinished building has level -1, and is shown with its first level
    }

    protected override void Created() => Controls.OnClick("Btn_Item", () => OnLayoutEditListItemClickEvent?.Invoke(aBuildInfo));
}
