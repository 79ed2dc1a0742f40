namespace Vantor.Game.WorldMap;

/// <summary>The map begins with a look at a cell. Everybody who hears that it has been entered looks at the player's home first.</summary>
public sealed class LocateTask(MapBase map, Vector2Int cell) : IDelayTask
{
    public void Execute() => Locate().Forget();

    private async Task Locate()
    {
        await Tasks.NextFrame();
        if (map != null && map.isEnter)
        {
            map.LocateHomePosByTruePos(cell);
        }
    }
}
