namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the sizes of all maps. Nothing uses it yet.</summary>
[Table("Map.txt")]
public sealed class MapInfoList
{
    public Dictionary<int, MapInfo> _List;
}

public sealed class MapInfo
{
    [RowId] public int Id;
    /// <summary>Width in cells. <see cref="h"/> is the height.</summary>
    public int w;
    public int h;
}
