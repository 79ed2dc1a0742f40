namespace Vantor.UI.World;

/// <summary>Moves overlapping flags apart, as little as possible.</summary>
internal static class FlagSpread
{
    /// <param name="positions">Centres of the flags, which are changed.</param>
    /// <param name="sizes">Sizes of the flags; 0 for an invisible one.</param>
    /// <param name="fixedFlags">Number of flags at the beginning that stay in place. The others make room for them.</param>
    public static void Spread(Span<Vector2> positions, ReadOnlySpan<Vector2> sizes, int fixedFlags)
    {
        const int maxRounds = 60;
        var isCrowded = true;
        for (var round = 0; isCrowded && round < maxRounds; round++)
        {
            isCrowded = false;
            for (var i = fixedFlags; i < positions.Length; i++)
            {
                for (var other = 0; other < i; other++)
                {
                    var offset = positions[i] - positions[other];
                    var overlap = ((sizes[i] + sizes[other]) / 2) - Vector2.Abs(offset);
                    if (overlap.X <= 0 || overlap.Y <= 0 || sizes[i] == default || sizes[other] == default)
                    {
                        continue;
                    }
                    var push = overlap.X < overlap.Y ? new Vector2(offset.X < 0 ? -overlap.X : overlap.X, 0) : new Vector2(0, offset.Y < 0 ? -overlap.Y : overlap.Y);
                    positions[i] += other < fixedFlags ? push : push / 2;
                    positions[other] -= other < fixedFlags ? default : push / 2;
                    isCrowded = true;
                }
            }
        }
    }
}
