namespace Vantor.UI.World;

/// <summary>Moves overlapping flags on the mini-map apart, but only a little.</summary>
internal static class FlagSpread
{
    /// <summary>How far a flag can be moved in each direction: half the size of a flag without its name.</summary>
    private static readonly Vector2 _maxShift = new(23);

    /// <param name="positions">Centres of the flags, which are changed.</param>
    /// <param name="sizes">Sizes of the flags; 0 for an invisible one.</param>
    public static void Spread(Span<Vector2> positions, ReadOnlySpan<Vector2> sizes)
    {
        const int maxRounds = 60;
        ReadOnlySpan<Vector2> origins = [.. positions];
        var isCrowded = true;
        for (var round = 0; isCrowded && round < maxRounds; round++)
        {
            isCrowded = false;
            for (var i = 1; i < positions.Length; i++)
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
                    positions[i] = Limit(positions[i] + (push / 2), origins[i]);
                    positions[other] = Limit(positions[other] - (push / 2), origins[other]);
                    isCrowded = true;
                }
            }
        }
    }

    private static Vector2 Limit(Vector2 position, Vector2 origin) => Vector2.Clamp(position, origin - _maxShift, origin + _maxShift);
}
