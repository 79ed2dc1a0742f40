using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The borderland. So far nobody gets there.</summary>
public sealed class BorderlandSys : Sys_Singleton<BorderlandSys>, IMapSys<BorderlandMap>
{
    public BorderlandMap? map { get; private set; }

    public bool hasSelfUser { get; set; }

    public void SetMap(BorderlandMap? newMap) => map = newMap;

    public void RequestExit() => Send(new MSG_REQUEST_MAP_PVP_EXIT());
}
