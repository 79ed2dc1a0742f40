namespace Vantor.Battle.Services;

/// <summary>Draws some of several values. The same dice draw the same ones.</summary>
/// <param name="weights">By the value's place. One without a weight weighs 1, and nothing weighs less than 0.</param>
public sealed class RandomController<T>(IReadOnlyList<T> values, IReadOnlyList<int> weights, int count)
{
    private const int _dice = 100;

    /// <summary>Each value throws once, the last one first, which counts as often as it weighs. The best come out.</summary>
    public T[] WeightRandomExtract(Random random)
    {
        var scores = new int[values.Count];
        for (var i = values.Count - 1; i >= 0; i--)
        {
            scores[i] = random.Next(_dice) * (i < weights.Count ? Math.Max(weights[i], 0) : 1);
        }
        return [.. Enumerable.Range(0, values.Count).OrderByDescending(i => scores[i]).ThenByDescending(static i => i).Take(count).Select(i => values[i])];
    }

    /// <summary>Each throw is for one of all values. None comes out twice: then it is thrown again.</summary>
    public T[] RandomExtract(Random random)
    {
        var drawn = new List<int>();
        while (drawn.Count < Math.Min(count, values.Count))
        {
            var place = random.Next(values.Count);
            if (!drawn.Contains(place))
            {
                drawn.Add(place);
            }
        }
        return [.. drawn.Select(place => values[place])];
    }
}
