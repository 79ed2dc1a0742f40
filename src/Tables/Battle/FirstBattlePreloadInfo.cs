namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the assets that the tutorial's first battle needs, so that they can be preloaded.</summary>
[Table("FirstBattlePreload.txt")]
public sealed class FirstBattlePreloadInfo
{
    /// <summary>Ids of assets in <see cref="Vantor.Game.GameResources.Data.NodeRes"/>.</summary>
    public List<int> NodeIdList;
    [RowOf(typeof(HeroInfoList))] public List<int> HeroIdList;
    public List<FirstBattleBuldingInfo> BuildingList;
}

/// <summary>A building in the first battle.</summary>
public sealed class FirstBattleBuldingInfo
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingId;
    public int Level;
    /// <summary>0 for the model that all races use, 1 for one that belongs to a single race.</summary>
    public int buildingType;
}
