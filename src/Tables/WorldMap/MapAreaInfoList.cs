namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the world map's regions by purpose, such as land that islands can't enter.</summary>
[Table("Area.txt")]
public sealed class MapAreaInfoList
{
    /// <summary>Keyed by <see cref="MapAreaInfo.funcId"/>.</summary>
    public Dictionary<int, MapAreaInfo> _List;
}

/// <summary>The regions with one purpose.</summary>
public sealed class MapAreaInfo
{
    /// <summary>The purpose: 1 where new players begin, 2 land, 21 islands of NPCs and lords (strong monsters). Players can't sail over the last two.</summary>
    [RowId] public int funcId;
    /// <summary>Ids of regions in the file of the map.</summary>
    public List<int> areaIds = [];
}
