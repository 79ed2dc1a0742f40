namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of treasure maps.</summary>
public sealed class TreasureMapInfoMgr
{
    public TreasureMapInfoList aInfoList = SchemeTable.Read<TreasureMapInfoList>();

    /// <param name="index">0 for the map of a single player, 2 for the map of a team. Entry 1 isn't a map.</param>
    public TreasureMapInfo? GetTreasureMapInfo(int index) => aInfoList._List.Values.ElementAtOrDefault(index);
}
