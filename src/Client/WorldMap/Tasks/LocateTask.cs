namespace Vantor.Game.WorldMap;

/// <summary>Moves the camera to a cell, one frame after the map has been entered, because entering moves the camera to the player's island.</summary>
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
