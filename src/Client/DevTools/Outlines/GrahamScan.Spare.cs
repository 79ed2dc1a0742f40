namespace Utils.Algorithm.ConcaveHull;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class GrahamScan
{
    /// <summary>Result of <see cref="turn"/> for a turn to the right.</summary>
    public const int TURN_RIGHT = -1;
}
