namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SiegeMonsterLogic
{
    /// <summary>The server has told where the march ends.</summary>
    public void NotifyMoveEnd(Vector2Int endPos) => moveState.NotifyMoveEndServer(endPos);
}
