namespace Vantor.LocalServices;

/// <summary>
/// Saved levels that the tables don't have at the moment, because of an update or because older assets are in use. They return when the tables have
/// them again.
/// </summary>
public sealed class MissingLevels
{
    /// <summary>The original levels. The key says what has the level, such as "building 1".</summary>
    public Dictionary<string, Level> Originals { get; set; } = [];

    /// <summary>
    /// Returns the highest level that the tables have, up to the original one. An upgrade to a missing level is interrupted until the level returns.
    /// </summary>
    /// <param name="key">What has the level, such as "building 1".</param>
    /// <param name="current">The level now. It replaces the original one if it is higher.</param>
    /// <param name="exists">Whether the tables have a level.</param>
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

    /// <summary>Copies the original level from one key to another. If there is none to copy, removes that of the other key.</summary>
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
