namespace Vantor.Game.WorldMap;

/// <summary>Moves the camera to a cell when the map has been entered. Waits a frame, since other code first moves it to the player's island.</summary>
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
