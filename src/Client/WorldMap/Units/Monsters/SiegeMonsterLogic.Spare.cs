namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SiegeMonsterLogic
{
    /// <summary>Marks the arrival as confirmed by the server. If the monster is still moving on the screen, its path then ends at this position.</summary>
    /// <param name="endPos">The position in the server's coordinates.</param>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
