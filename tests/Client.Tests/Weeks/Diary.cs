using System.Text;

namespace Vantor.Tests.Weeks;

/// <summary>The diary of an automatic player, day by day: a report for designers, and data for tests.</summary>
internal sealed class Diary
{
    private readonly StringBuilder _text = new();
    private readonly HashSet<string> _knownEvents = [];

    /// <summary>The sums of each week, by what is counted.</summary>
    private readonly SortedDictionary<string, long[]> _sums = [];

    /// <summary>The current day, from 1.</summary>
    public int Day { get; set; } = 1;

    /// <summary>Events that have happened for the first time: a won stage, a new hero, an opened feature.</summary>
    public List<(int Day, string Event)> News { get; } = [];

    /// <summary>The reward boxes of quests that the player has opened, numbered from 1.</summary>
    public List<(int Day, string Kind, int Box)> Boxes { get; } = [];

    /// <summary>The days on which the player has played.</summary>
    public List<int> Days { get; } = [];

    /// <summary>Descriptions of the days on which the player had far more of a resource than the island can store.</summary>
    public List<string> Overflows { get; } = [];

    /// <summary>Records an event if it happens for the first time.</summary>
    public void RecordFirstTime(string name)
    {
        if (_knownEvents.Add(name))
        {
            News.Add((Day, name));
        }
    }

    public int CountBoxes(string kind, int box) => Boxes.Count(opened => opened.Kind == kind && opened.Box == box);

    /// <summary>Adds a line for the current day.</summary>
    public void Write(string line) => _text.AppendLine($"day {Day,2}  {line}");

    /// <summary>Adds an amount to the sum of the current week.</summary>
    public void AddToWeek(string name, long amount = 1)
    {
        const int weekCount = 8; // the last sum also includes all later weeks
        if (!_sums.TryGetValue(name, out var weeks))
        {
            _sums[name] = weeks = new long[weekCount];
        }
        weeks[Math.Min((Day - 1) / 7, weeks.Length - 1)] += amount;
    }

    /// <summary>Returns the whole diary as text, with the news and the sums of each week.</summary>
    /// <param name="missing">Features, stages and boxes that the player has never reached.</param>
    public string CreateReport(IEnumerable<string> missing)
    {
        var report = new StringBuilder(_text.ToString()).AppendLine().AppendLine("New, by weeks");
        foreach (var week in News.GroupBy(static news => (news.Day + 6) / 7))
        {
            report.AppendLine($"  {week.Key}: {string.Join(", ", week.Select(static news => news.Event))}");
        }
        report.AppendLine().AppendLine("By weeks");
        foreach (var (name, weeks) in _sums)
        {
            report.AppendLine($"  {name,-34}{string.Concat(weeks.Select(static sum => $"{sum,12:N0}"))}");
        }
        return report.AppendLine().AppendLine($"Never reached: {string.Join(", ", missing.DefaultIfEmpty("nothing"))}").ToString();
    }
}
