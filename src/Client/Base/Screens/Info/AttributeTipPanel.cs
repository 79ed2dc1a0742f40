namespace Vantor.UI.Build.Info;

/// <summary>The panel with a building's description and its less important values.</summary>
public sealed class AttributeTipPanel : UIBase_Info
{
    private const int _tower = 2;
    private const int _producer = 3;
    private const int _goldMine = 2;
    private const int _crystalWell = 4;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.AttributeTipPanel_prefab;

    public void ShowTipPanel(int buildingId)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingId, BuildingKind.LevelOf(buildingId)) is not { } info)
        {
            return;
        }
        Controls.Get<Label>("Text_Desc").Text = Text(info.aBuildingBaseInfo.TextId);
        var place = Controls.Get("GO_Attribute").DestroyAllChildNow();
        foreach (var (name, value) in Describe(info))
        {
            var cell = Cells.Add(place, ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_AttributeItem2_prefab);
            cell.Owner.AddComponent<BuildingInfo_AttributeItem2>().ShowInfo(name, value);
        }
        Controls.Get("GO_AttParent").SetActive(place.Transform.ChildCount > 0);
    }

    private static IEnumerable<(int Name, string Value)> Describe(BuildingInfo info)
    {
        var kind = info.aBuildingBaseInfo;
        var row = info.aBuildingLevelInfo;
        if (kind.SubType == _tower)
        {
            if (row.Atk > 0)
            {
                yield return (6017, AttributeLines.DamageType(row));
            }
            yield return (6022, AttributeLines.Target(row));
            if (row.CoolDown > 0)
            {
                yield return (6043, row.CoolDown.ToString());
            }
            yield return (6053, row.MinCastDistance != 0 ? $"{row.MinCastDistance}-{row.MaxCastDistance}" : row.MaxCastDistance.ToString());
        }
        if (kind.SubType == _producer)
        {
            yield return (6002, row.ProductivityHour.ToString());
            if (kind.Id is _goldMine or _crystalWell)
            {
                yield return (kind.Id == _goldMine ? 6013 : 6014, row.InNum.ToString());
            }
        }
    }
}
