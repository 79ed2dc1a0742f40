using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of a type of map. It holds the map while there is one.</summary>
public interface IMapSys<M> where M : MapBase
{
    M? map { get; }

    /// <summary>
    /// Whether the server has reported that the player's island is on this map, and the island isn't shown there yet. Always true for <see cref="NewGuideMap"/>.
    /// </summary>
    bool hasSelfUser { get; }

    void SetMap(M? newMap);
}
