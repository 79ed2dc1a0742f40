namespace Vantor.Data.Scheme.Mgr;

/// <summary>What happens on maps when a player comes near or acts.</summary>
public sealed class MapEventInfoMgr
{
    internal MapEventInfoList aMapEventInfoList = SchemeTable.Empty<MapEventInfoList>();

    public MapEventInfo? GetMapEventInfo(int Id) => aMapEventInfoList._List.GetValueOrDefault(Id);
}
