namespace Vantor.UI.Build.Info;

/// <summary>The panel with a building's description and its less important values.</summary>
public sealed class AttributeTipPanel : UIBase_Info
{
    // Types in the building table.
    private const int _towerSubType = 2;
    private const int _resourceSubType = 3; // produces or stores gold or crystals

    // Kinds of buildings.
    private const int _goldMineId = 2;
    private const int _crystalWellId = 4;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.AttributeTipPanel_prefab;

    /// <summary>Shows the description and the values of a kind of building.</summary>
    public void ShowTipPanel(int buildingId)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingId, BuildingKind.LevelOf(buildingId)) is not { } info)
        {
            return;
        }
        Controls.Get<Label>("Text_Desc").Text = Text(info.aBuildingBaseInfo.TextId);
        var rows = Controls.Get("GO_Attribute").DestroyAllChildNow();
        foreach (var (name, value) in Describe(info))
        {
            var cell = Cells.Add(rows, ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_AttributeItem2_prefab);
            cell.Owner.AddComponent<BuildingInfo_AttributeItem2>().ShowInfo(name, value);
        }
        Controls.Get("GO_AttParent").SetActive(rows.Transform.ChildCount > 0);
    }

    /// <summary>Returns the rows to show: the text number of each name, and the value.</summary>
    private static IEnumerable<(int Name, string Value)> Describe(BuildingInfo info)
    {
        var kind = info.aBuildingBaseInfo;
        var row = info.aBuildingLevelInfo;
        if (kind.SubType == _towerSubType)
        {
            if (row.Atk > 0)
            {
                yield return (BuildingTexts.DamageType, AttributeLines.DamageType(row));
            }
            yield return (BuildingTexts.Targets, AttributeLines.Target(row));
            if (row.CoolDown > 0)
            {
                yield return (BuildingTexts.Cooldown, row.CoolDown.ToString());
            }
            yield return (BuildingTexts.Range, row.MinCastDistance != 0 ? $"{row.MinCastDistance}-{row.MaxCastDistance}" : row.MaxCastDistance.ToString());
        }
        if (kind.SubType == _resourceSubType)
        {
            yield return (BuildingTexts.OutputPerHour, row.ProductivityHour.ToString()); // 0 for vaults, which only store
            if (kind.Id is _goldMineId or _crystalWellId)
            {
                yield return (kind.Id == _goldMineId ? BuildingTexts.GoldStorage : BuildingTexts.CrystalStorage, row.InNum.ToString());
            }
        }
    }
}
