namespace Vantor.BattleEngine;

/// <summary>The battle rules that the client uses too: the length of frames, the positions of islands, and the price of fallen heroes.</summary>
public static class SharedBattleRules
{
    /// <summary>Number of cells along one side of an island's ground.</summary>
    public const int IslandSize = 58;

    /// <summary>Length of most frames, in milliseconds. See <see cref="FrameTime"/>.</summary>
    public const int MinFrameMilliseconds = 33;

    /// <summary>Returns the length of a frame in milliseconds. Three frames take exactly 100 ms.</summary>
    public static int FrameTime(int frame) => (frame + 1) % 3 == 0 ? MinFrameMilliseconds + 1 : MinFrameMilliseconds;

    /// <summary>Returns the summon energy needed to send a hero who has fallen. Each fall adds 60% of the first price, up to a price of 750.</summary>
    /// <param name="cost">The first price.</param>
    public static int PriceAfterFalls(int cost, int falls) => Math.Min(cost * (10 + (6 * Math.Min(falls, 10))) / 10, 750);

    /// <summary>Returns the first cell of an island's ground. Grounds may overlap, because players only build on the usable square in the middle.</summary>
    /// <param name="side">Where the island lies on the field: a <see cref="Side"/>.</param>
    /// <param name="sizeSum">The sum of the side lengths of two usable squares, in cells: this island's and the middle island's.</param>
    /// <param name="gap">Number of cells between the two usable squares.</param>
    public static (int X, int Y) FirstCellOf(int side, int sizeSum, int gap)
    {
        const int middle = IslandSize; // the field is three islands wide and high, so the middle island begins after the first third
        var distance = (sizeSum / 2) + gap; // between the middles of the two squares
        var (lower, higher) = (Math.Max(middle - distance, 0), Math.Min(middle + distance, 2 * IslandSize));
        return (Side)side switch
        {
            Side.Left => (lower, middle),
            Side.Right => (higher, middle),
            Side.Up => (middle, higher),
            Side.Down => (middle, lower),
            _ => (middle, middle),
        };
    }
}
