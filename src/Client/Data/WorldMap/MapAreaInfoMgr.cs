namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the world map's regions by purpose, such as land that islands can't enter.</summary>
public sealed class MapAreaInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public MapAreaInfoList aMapAreaInfoList = SchemeTable.CreateEmpty<MapAreaInfoList>();

    /// <summary>Returns the regions with one purpose, or null.</summary>
    /// <param name="funcId">The purpose, as in <see cref="MapAreaInfo.funcId"/>.</param>
    public MapAreaInfo? GetMapAreaInfo(int funcId) => aMapAreaInfoList._List.GetValueOrDefault(funcId);
}
