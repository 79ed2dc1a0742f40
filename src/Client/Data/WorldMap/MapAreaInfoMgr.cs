namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the map areas that belong to each function of the map.</summary>
public sealed class MapAreaInfoMgr
{
    public MapAreaInfoList aMapAreaInfoList = SchemeTable.CreateEmpty<MapAreaInfoList>();

    public MapAreaInfo? GetMapAreaInfo(int funcId) => aMapAreaInfoList._List.GetValueOrDefault(funcId);
}
