namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the map areas that belong to each function of the map.</summary>
public sealed class MapAreaInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public MapAreaInfoList aMapAreaInfoList = SchemeTable.CreateEmpty<MapAreaInfoList>();

    public MapAreaInfo? GetMapAreaInfo(int funcId) => aMapAreaInfoList._List.GetValueOrDefault(funcId);
}
