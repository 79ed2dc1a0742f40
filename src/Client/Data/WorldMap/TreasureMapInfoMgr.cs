namespace Vantor.Data.Scheme.Mgr;

/// <summary>Treasure maps.</summary>
public sealed class TreasureMapInfoMgr
{
    public TreasureMapInfoList aInfoList = SchemeTable.Read<TreasureMapInfoList>();

    /// <param name="index">The place in the table, from 0.</param>
    public TreasureMapInfo? GetTreasureMapInfo(int index) => aInfoList._List.Values.ElementAtOrDefault(index);
}
