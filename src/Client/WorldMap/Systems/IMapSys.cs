using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of a type of map. It holds the map while there is one.</summary>
public interface IMapSys<M> where M : MapBase
{
    M? map { get; }

    /// <summary>Whether the player's island will appear when the map is entered.</summary>
    bool hasSelfUser { get; }

    void SetMap(M? newMap);
}
