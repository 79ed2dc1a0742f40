namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the events on maps, such as a conversation with an NPC.</summary>
public sealed class MapEventInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    internal MapEventInfoList aMapEventInfoList = SchemeTable.CreateEmpty<MapEventInfoList>();

    public MapEventInfo? GetMapEventInfo(int Id) => aMapEventInfoList._List.GetValueOrDefault(Id);
}
