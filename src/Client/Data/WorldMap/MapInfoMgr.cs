namespace Vantor.Data.Scheme.Mgr;

/// <summary>The sizes of maps.</summary>
public sealed class MapInfoMgr
{
    public MapInfoList aMapInfoList = SchemeTable.Empty<MapInfoList>();

    public MapInfo? GetMapInfo(int Id) => aMapInfoList._List.GetValueOrDefault(Id);
}
