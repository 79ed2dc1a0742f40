namespace Vantor.Data.Scheme.Mgr;

/// <summary>The areas in which a function of the map takes place.</summary>
public sealed class MapAreaInfoMgr
{
    public MapAreaInfoList aMapAreaInfoList = SchemeTable.Empty<MapAreaInfoList>();

    public MapAreaInfo? GetMapAreaInfo(int funcId) => aMapAreaInfoList._List.GetValueOrDefault(funcId);
}
