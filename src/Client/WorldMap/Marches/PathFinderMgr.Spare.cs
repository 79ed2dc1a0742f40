namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PathFinderMgr
{
    /// <summary>Whether paths can be found on this map. If not, only the server can find them.</summary>
    public bool isReady => jpsInstance is { IsReady: true };
}
