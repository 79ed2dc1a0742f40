namespace Utils.Algorithm.ConcaveHull;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class GrahamScan
{
    public const int TURN_RIGHT = -1;
}
