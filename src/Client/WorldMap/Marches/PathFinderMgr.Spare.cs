namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PathFinderMgr
{
    /// <summary>Whether the client can find paths on this map.</summary>
    public bool isReady => jpsInstance is { IsReady: true };
}
