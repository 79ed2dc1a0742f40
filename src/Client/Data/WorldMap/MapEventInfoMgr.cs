namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the map events that a player triggers by coming near or by acting.</summary>
public sealed class MapEventInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    internal MapEventInfoList aMapEventInfoList = SchemeTable.CreateEmpty<MapEventInfoList>();

    public MapEventInfo? GetMapEventInfo(int Id) => aMapEventInfoList._List.GetValueOrDefault(Id);
}
