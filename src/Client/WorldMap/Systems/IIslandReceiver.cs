using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>Receives the server's records of players' islands for one type of map.</summary>
public interface IIslandReceiver
{
    /// <summary>The type of map whose islands are received.</summary>
    EM_MAP_TYPE mapType { get; }

    /// <summary>The map; null while there is none.</summary>
    MapBase? map { get; }

    /// <summary>Whether islands on the map can follow a captain in a line.</summary>
    bool HasLines { get; }

    /// <summary>Puts a player's island on the map, or updates it.</summary>
    void OnReceiveCastleMsg(MSG_PUSH_MAP_PLAYER_CASTLE_STATE record);

    /// <summary>Removes an island. Called when the server no longer reports it.</summary>
    void RemoveIsland(ulong userId);
}
