using System.Text;

namespace Vantor.Tests.Weeks;

/// <summary>What becomes of a player from day to day: for designers to read, and for tests to ask.</summary>
internal sealed class Diary
{
    private readonly StringBuilder _text = new();
    private readonly HashSet<string> _known = [];
    private readonly SortedDictionary<string, long[]> _sums = [];

    /// <summary>From 1.</summary>
    public int Day { get; set; } = 1;

    /// <summary>What has happened for the first time: a stage won, a hero met, a feature opened.</summary>
    public List<(int Day, string What)> News { get; } = [];

    /// <summary>The boxes of quests that were opened, by the day and the kind.</summary>
    public List<(int Day, string Kind, int Box)> Boxes { get; } = [];

    /// <summary>The days on which the player was there.</summary>
    public List<int> Days { get; } = [];

    /// <summary>When there was far more of something than its store can hold.</summary>
    public List<string> Overflows { get; } = [];

    /// <summary>Something that counts as new when it happens for the first time.</summary>
    public void Note(string what)
    {
        if (_known.Add(what))
        {
            News.Add((Day, what));
        }
    }

    public int CountBoxes(string kind, int box) => Boxes.Count(opened => opened.Kind == kind && opened.Box == box);

    public void Write(string line) => _text.AppendLine($"day {Day,2}  {line}");

    /// <summary>Adds something up by weeks.</summary>
    public void Count(string what, long amount = 1)
    {
        if (!_sums.TryGetValue(what, out var weeks))
        {
            _sums[what] = weeks = new long[8];
        }
        weeks[Math.Min((Day - 1) / 7, weeks.Length - 1)] += amount;
    }

    /// <param name="missing">What the player has never reached.</param>
    public string Read(IEnumerable<string> missing)
    {
        var report = new StringBuilder(_text.ToString()).AppendLine().AppendLine("New, by weeks");
        foreach (var week in News.GroupBy(static news => (news.Day + 6) / 7))
        {
            report.AppendLine($"  {week.Key}: {string.Join(", ", week.Select(static news => news.What))}");
        }
        report.AppendLine().AppendLine("By weeks");
        foreach (var (what, weeks) in _sums)
        {
            report.AppendLine($"  {what,-34}{string.Concat(weeks.Select(static sum => $"{sum,12:N0}"))}");
        }
        return report.AppendLine().AppendLine($"Never reached: {string.Join(", ", missing.DefaultIfEmpty("nothing"))}").ToString();
    }
}
