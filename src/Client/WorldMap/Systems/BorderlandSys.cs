using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The borderland. So far nobody gets there.</summary>
public sealed class BorderlandSys : MapKindSys<BorderlandSys, BorderlandMap>
{
    public void RequestExit() => Send(new MSG_REQUEST_MAP_PVP_EXIT());
}
