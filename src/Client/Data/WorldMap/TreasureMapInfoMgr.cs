namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of treasure maps.</summary>
public sealed class TreasureMapInfoMgr
{
    public TreasureMapInfoList aInfoList = SchemeTable.Read<TreasureMapInfoList>();

    /// <param name="index">Index in the table, from 0.</param>
    public TreasureMapInfo? GetTreasureMapInfo(int index) => aInfoList._List.Values.ElementAtOrDefault(index);
}
