using LoginMsg;
using MapMsg;

namespace Vantor.Sys.WorldMap;

/// <summary>What all world maps have in common. So far only the way there.</summary>
public sealed class MapSys : Sys_Singleton<MapSys>
{
    /// <summary>Asks the server to put the player's island on the map.</summary>
    public void RequestMapCastleState() => Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());

    /// <summary>Who is around a cell.</summary>
    public void RequestMapViewInfo(Vector2Int cell) =>
        Send(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new ST_MAP_POINT { X = cell.x, Y = cell.y } });
}
