namespace Vantor.Data.Scheme.Info;

/// <summary>The map areas that belong to a function of the map.</summary>
[Table("Area.txt")]
public sealed class MapAreaInfoList
{
    /// <summary>By <see cref="MapAreaInfo.funcId"/>.</summary>
    public Dictionary<int, MapAreaInfo> _List;
}

public sealed class MapAreaInfo
{
    [RowId] public int funcId;
    public List<int> areaIds = [];
}
