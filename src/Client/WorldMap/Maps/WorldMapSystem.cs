using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>Knows on which map the player is.</summary>
public sealed class WorldMapSystem : MonoSingleton<WorldMapSystem>
{
    public MapBase? currentMap { get; private set; }

    public void SetCurrentMap(MapBase map) => currentMap = map;
}
