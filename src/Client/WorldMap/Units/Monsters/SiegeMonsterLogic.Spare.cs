namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SiegeMonsterLogic
{
    /// <summary>Confirms that the monster has arrived at a server position. If it is still moving on the screen, its path then ends there.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
