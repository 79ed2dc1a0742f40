namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SiegeMonsterLogic
{
    /// <summary>Confirms the end of the march, as reported by the server.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
