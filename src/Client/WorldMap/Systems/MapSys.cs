using LoginMsg;
using Vantor.Net;

namespace Vantor.Sys.WorldMap;

/// <summary>What all world maps have in common. So far only the way there.</summary>
public sealed class MapSys : Sys_Singleton<MapSys>
{
    /// <summary>Asks the server to put the player's island on the map.</summary>
    public void RequestMapCastleState() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
}
