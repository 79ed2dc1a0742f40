using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>Hears what the server tells of homes on one kind of map.</summary>
public interface ICastleReceiver
{
    /// <summary>As the server calls this kind.</summary>
    EM_MAP_TYPE kind { get; }

    /// <summary>None while it doesn't exist.</summary>
    MapBase? map { get; }

    void OnReceiveCastleMsg(MSG_PUSH_MAP_PLAYER_CASTLE_STATE record);

    /// <summary>The server won't tell any more what becomes of a home.</summary>
    void RemoveHome(ulong userId);
}
