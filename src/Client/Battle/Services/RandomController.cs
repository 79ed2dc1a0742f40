namespace Vantor.Battle.Services;

/// <summary>Draws several values from a list, each at most once. Draws nothing if the given Random is null.</summary>
public sealed class RandomController<T> : IDisposable
{
    private readonly List<T> datas;
    private readonly List<int> weights;

    /// <summary>Number of values to draw.</summary>
    private int _ranCount;

    /// <param name="weights">The weights of the values, in the same order. A missing weight is 1, a negative one counts as 0.</param>
    public RandomController(IReadOnlyList<T> datas, IReadOnlyList<int> weights, int count)
    {
        this.datas = [.. datas];
        this.weights = [.. datas.Select((_, index) => index < weights.Count ? Math.Max(weights[index], 0) : 1)];
        _ranCount = Math.Min(count, datas.Count);
    }

    /// <summary>Draws values by weight.</summary>
    public T[] WeightRandomExtract(Random? random)
    {
        const int scoreLimit = 100;
        if (random == null)
        {
            return [];
        }
        var scores = new List<(int Index, int Score)>();
        for (var i = datas.Count - 1; i >= 0; i--)
        {
            scores.Add((i, random.Next(scoreLimit) * weights[i]));
        }
        return [.. SortByValue(scores).Take(_ranCount).Select(best => datas[best.Index])];
    }

    /// <summary>Draws values with equal probability. Draws again if a value was already drawn.</summary>
    public T[] RandomExtract(Random? random)
    {
        var drawn = new List<int>();
        while (random != null && drawn.Count < _ranCount)
        {
            var index = random.Next(datas.Count);
            if (!drawn.Contains(index))
            {
                drawn.Add(index);
            }
        }
        return [.. drawn.Select(index => datas[index])];
    }

    /// <summary>Removes all values, so that nothing more can be drawn.</summary>
    public void Dispose()
    {
        datas.Clear();
        weights.Clear();
        _ranCount = 0;
    }

    /// <summary>Sorts by score, the highest first.</summary>
    private static IEnumerable<(int Index, int Score)> SortByValue(IEnumerable<(int Index, int Score)> scores) => scores.OrderByDescending(static value => value.Score);
}
