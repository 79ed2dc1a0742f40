namespace Utils.Algorithm.ConcaveHull;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class GrahamScan
{
    /// <summary>Result of <see cref="turn"/> for a turn to the right.</summary>
    public const int TURN_RIGHT = -1;
}
