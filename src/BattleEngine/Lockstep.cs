namespace Vantor.BattleEngine;

/// <summary>What the rules and the picture of a battle must reckon alike.</summary>
public static class Lockstep
{
    /// <summary>Cells along one side of a home's ground.</summary>
    public const int Home = 58;

    /// <summary>Milliseconds that a frame takes: every third one makes up for the thirds of a millisecond that the others lack.</summary>
    public static int TimeOf(int frame) => (frame + 1) % 3 == 0 ? 34 : 33;

    /// <summary>The first cell of a home's ground.</summary>
    /// <param name="side">From which it comes to the one in the middle.</param>
    /// <param name="sizes">Of both homes together, in cells.</param>
    /// <param name="gap">Between them.</param>
    public static (int X, int Y) SlotOf(int side, int sizes, int gap)
    {
        var way = (sizes / 2) + gap;
        var (before, behind) = (Math.Max(Home - way, 0), Math.Min(Home + way, 2 * Home));
        return (Side)side switch
        {
            Side.Left => (before, Home),
            Side.Right => (behind, Home),
            Side.Up => (Home, behind),
            Side.Down => (Home, before),
            _ => (Home, Home),
        };
    }
}
