namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the sizes of all maps. Nothing uses it yet.</summary>
[Table("Map.txt")]
public sealed class MapInfoList
{
    public Dictionary<int, MapInfo> _List;
}

/// <summary>The size of a map.</summary>
public sealed class MapInfo
{
    [RowId] public int Id;
    /// <summary>Width in cells.</summary>
    public int w;
    /// <summary>Height in cells.</summary>
    public int h;
}
