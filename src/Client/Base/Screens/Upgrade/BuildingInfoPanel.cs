using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>The panel with short information about a building at one level. <see cref="Info.BuildingInfoPanel"/> has all the details.</summary>
public sealed class BuildingInfoPanel : UIBase_Panel
{
    private BuildingInfo CurBuildingInfo = null!;

    /// <summary>The lines that describe the building, in the form "label:value:icon", by index.</summary>
    private Dictionary<int, string> infoTypeTxtDic = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingInfoPanel_prefab;

    public override void OnCreate()
    {
        Controls.Get<InfiniteScrollView2>("InfoContent")._OnItemShow += (cell, index) => BuildingInfoPanel_InfoText_Item.Show(cell, infoTypeTxtDic[index]);
        Controls.OnClick("Button_Info", () => BuildingPanels.ShowTip(Controls.Get("Button_Info"), CurBuildingInfo.aBuildingBaseInfo.TextId));
        CloseWith("CloseBtn");
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, RefreshBuilding);
    }

    public void ShowBuildingInfo(BuildingInfo info)
    {
        CurBuildingInfo = info;
        var building = info.aBuildingBaseInfo;
        var row = info.aBuildingLevelInfo;
        var texts = GameStringMgr.GetInstance();
        BuildingPanels.ShowBalances(Controls.Get("GO_Resources"), row.UpConsume_GOLD > 0, row.UpConsume_MAGIC > 0);
        var name = Text(building.NameId);
        Controls.Get<Image>("BuildingImg").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(building.Id, row.Icon);
        Controls.Get<Label>("TitleTxt").Text = $"{name} {texts.GetLv()}{row.LevelId + 1}"; // the table counts levels from 0
        Controls.Get<Label>("BuildingName").Text = name;
        Controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber((uint)row.ComPow);
        Controls.Get<Label>("DescTxt").Text = Text(building.TextId);
        InitInfoTypeParameter(building.InfoType, info);
        Controls.Get<InfiniteScrollView2>("InfoContent").Init(infoTypeTxtDic.Count, BuildingInfoPanel_InfoText_Item.Template);
    }

    /// <summary>Prepares the lines that describe a building.</summary>
    /// <param name="InfoType">From the building table. It says which values the building has.</param>
    public void InitInfoTypeParameter(int InfoType, BuildingInfo info) => infoTypeTxtDic = AttributeLines.Of(InfoType, info);

    private void RefreshBuilding(BuildingData? data)
    {
        if (data is { } building && building.BuildingId == CurBuildingInfo.aBuildingBaseInfo.Id &&
            SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(building.BuildingId, building.Level) is { } info)
        {
            ShowBuildingInfo(info);
        }
    }
}
