namespace Vantor.Battle.Services;

/// <summary>Draws some of several values. The same dice draw the same ones.</summary>
/// <param name="weights">By the value's place. One without a weight weighs 1, and nothing weighs less than 0.</param>
public sealed class RandomController<T>(IReadOnlyList<T> datas, IReadOnlyList<int> weights, int count)
{
    private const int _dice = 100;

    /// <summary>So many are drawn.</summary>
    private readonly int _ranCount = Math.Min(count, datas.Count);

    /// <summary>Each value throws once, the last one first, which counts as often as it weighs. The best come out.</summary>
    public T[] WeightRandomExtract(Random random)
    {
        var scores = new List<(int Place, int Score)>();
        for (var i = datas.Count - 1; i >= 0; i--)
        {
            scores.Add((i, random.Next(_dice) * (i < weights.Count ? Math.Max(weights[i], 0) : 1)));
        }
        return [.. SortByValue(scores).Take(_ranCount).Select(best => datas[best.Place])];
    }

    /// <summary>Each throw is for one of all values. None comes out twice: then it is thrown again.</summary>
    public T[] RandomExtract(Random random)
    {
        var drawn = new List<int>();
        while (drawn.Count < _ranCount)
        {
            var place = random.Next(datas.Count);
            if (!drawn.Contains(place))
            {
                drawn.Add(place);
            }
        }
        return [.. drawn.Select(place => datas[place])];
    }

    /// <summary>The highest score comes first.</summary>
    private static IEnumerable<(int Place, int Score)> SortByValue(IEnumerable<(int Place, int Score)> scores) => scores.OrderByDescending(static value => value.Score);
}
