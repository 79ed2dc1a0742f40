namespace Vantor.Game.WorldMap;

/// <summary>The map begins with a look at a cell, not at the player's home.</summary>
public sealed class LocateTask(MapBase map, Vector2Int cell) : IDelayTask
{
    public void Execute() => map.LocateHomePosByTruePos(cell);
}
