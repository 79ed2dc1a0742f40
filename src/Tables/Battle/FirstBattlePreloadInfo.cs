namespace Vantor.Data.Scheme.Info;

/// <summary>What the tutorial's first battle needs, so that it can be loaded ahead.</summary>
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
