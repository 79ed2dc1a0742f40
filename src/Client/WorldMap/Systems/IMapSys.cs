using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of a kind of map, which holds the map while it exists.</summary>
public interface IMapSys<M> where M : MapBase
{
    M? map { get; }

    /// <summary>The server has put the player on this map.</summary>
    bool hasSelfUser { get; }

    void SetMap(M? newMap);
}
