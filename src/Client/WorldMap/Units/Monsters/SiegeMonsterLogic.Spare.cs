namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SiegeMonsterLogic
{
    /// <summary>Confirms where the march ends. If the unit hasn't arrived yet, it moves on to this server position.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
