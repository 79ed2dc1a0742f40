using LoginMsg;

namespace Vantor.Sys.WorldMap;

/// <summary>What all world maps have in common. So far only the way there.</summary>
public sealed class MapSys : Sys_Singleton<MapSys>
{
    /// <summary>Asks the server to put the player's island on the map.</summary>
    public void RequestMapCastleState() => Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
}
