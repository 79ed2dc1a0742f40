namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class PathFinderMgr
{
    /// <summary>Whether the client can find paths on this map.</summary>
    public bool isReady => jpsInstance is { IsReady: true };
}
