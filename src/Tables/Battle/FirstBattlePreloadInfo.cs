namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the assets that the tutorial's first battle needs, so that they can be preloaded.</summary>
[Table("FirstBattlePreload.txt")]
public sealed class FirstBattlePreloadInfo
{
    public List<int> NodeIdList;
    [RowOf(typeof(HeroInfoList))] public List<int> HeroIdList;
    public List<FirstBattleBuldingInfo> BuildingList;
}

public sealed class FirstBattleBuldingInfo
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingId;
    public int Level;
    public int buildingType;
}
