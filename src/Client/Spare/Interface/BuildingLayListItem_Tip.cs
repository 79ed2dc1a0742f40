using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>A tip with a building's name and description.</summary>
public sealed class BuildingLayListItem_Tip : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingLay.Prefab.BuildingLayListItem_Tip_prefab;

    public void ShowTip(int buildingId)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingId, BuildingSys.GetInstance().GetBuildingCardLevel(buildingId)) is { } info)
        {
            Controls.Get<Label>("Text_Name").Text = Text(info.aBuildingBaseInfo.NameId);
            Controls.Get<Label>("Text_Desc").Text = Text(info.aBuildingBaseInfo.TextId);
        }
    }
}
