namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the sizes of all maps.</summary>
[Table("Map.txt")]
public sealed class MapInfoList
{
    public Dictionary<int, MapInfo> _List;
}

public sealed class MapInfo
{
    [RowId] public int Id;
    public int w;
    public int h;
}
