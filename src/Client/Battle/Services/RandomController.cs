namespace Vantor.Battle.Services;

/// <summary>Draws some of several values. The same dice draw the same ones; without dice none comes out.</summary>
public sealed class RandomController<T> : IDisposable
{
    private const int _dice = 100;

    private readonly List<T> datas;
    private readonly List<int> weights;

    /// <summary>So many are drawn.</summary>
    private int _ranCount;

    /// <param name="weights">By the value's place. One without a weight weighs 1, and nothing weighs less than 0.</param>
    public RandomController(IReadOnlyList<T> datas, IReadOnlyList<int> weights, int count)
    {
        this.datas = [.. datas];
        this.weights = [.. datas.Select((_, place) => place < weights.Count ? Math.Max(weights[place], 0) : 1)];
        _ranCount = Math.Min(count, datas.Count);
    }

    /// <summary>Each value throws once, the last one first, which counts as often as it weighs. The best come out.</summary>
    public T[] WeightRandomExtract(Random? random)
    {
        if (random == null)
        {
            return [];
        }
        var scores = new List<(int Place, int Score)>();
        for (var i = datas.Count - 1; i >= 0; i--)
        {
            scores.Add((i, random.Next(_dice) * weights[i]));
        }
        return [.. SortByValue(scores).Take(_ranCount).Select(best => datas[best.Place])];
    }

    /// <summary>Each throw is for one of all values. None comes out twice: then it is thrown again.</summary>
    public T[] RandomExtract(Random? random)
    {
        var drawn = new List<int>();
        while (random != null && drawn.Count < _ranCount)
        {
            var place = random.Next(datas.Count);
            if (!drawn.Contains(place))
            {
                drawn.Add(place);
            }
        }
        return [.. drawn.Select(place => datas[place])];
    }

    /// <summary>Nothing is left to be drawn.</summary>
    public void Dispose()
    {
        datas.Clear();
        weights.Clear();
        _ranCount = 0;
    }

    /// <summary>The highest score comes first.</summary>
    private static IEnumerable<(int Place, int Score)> SortByValue(IEnumerable<(int Place, int Score)> scores) => scores.OrderByDescending(static value => value.Score);
}
