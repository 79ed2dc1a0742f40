namespace Vantor.LocalServices;

/// <summary>
/// Levels that were reached, but are missing in the design tables now, because of an update or because older assets are in use. They return when the
/// tables have them again.
/// </summary>
public sealed class MissingLevels
{
    /// <summary>The levels that were reached and are missing now. The key says what has the level, such as "building 1".</summary>
    public Dictionary<string, Level> Originals { get; set; } = [];

    /// <summary>
    /// Returns the level that was reached, or the highest level below it that the tables contain. An upgrade to a missing level is interrupted.
    /// </summary>
    /// <param name="key">What has the level, such as "building 1".</param>
    /// <param name="current">The saved level.</param>
    /// <param name="exists">Returns whether the tables have a level.</param>
    public Level Limit(string key, Level current, Predicate<int> exists)
    {
        var level = Originals.Remove(key, out var original) && original.Number >= current.Number ? original : current;
        if (exists(level.Number) && (level.UpgradeEnd == 0 || exists(level.Number + 1)))
        {
            return level;
        }
        Originals[key] = level;
        var number = level.Number;
        while (number > 0 && !exists(number))
        {
            number--;
        }
        return new(number);
    }

    /// <summary>Copies an entry of <see cref="Originals"/> to another key. If there is none to copy, removes the entry of the other key.</summary>
    public void Copy(string from, string to)
    {
        Originals.Remove(to);
        if (Originals.TryGetValue(from, out var original))
        {
            Originals[to] = original;
        }
    }

    /// <summary>A level, with the upgrade that is under way.</summary>
    /// <param name="UpgradeEnd">When the upgrade to the next level ends, in seconds of the server clock; 0 if there is none.</param>
    public sealed record Level(int Number, long UpgradeEnd = 0);
}
