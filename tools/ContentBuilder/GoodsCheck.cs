using System.Text.Json;
using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>
/// Checks the JSON files of the local servers, which list what the servers give and sell. Finds items that aren't in the
/// tables, prices in a resource that players never get, and resources that players can't spend.
/// </summary>
internal static class GoodsCheck
{
    private static readonly string[] _itemFields = ["Item", "item_id"];

    /// <summary>
    /// Resources that don't have to appear in a price. The game's rules take gold, gems, crystal, experience and dust; points are only counted.
    /// </summary>
    private static readonly long[] _usedByRules = [-1, -2, -3, -6, -8, -10, -11, -12];

    /// <param name="content">Path of the content folder, from which the servers' folder is found. Without that folder nothing is checked.</param>
    /// <param name="given">The resources that tables give, by their negated type, each with one place where it is given.</param>
    public static IEnumerable<string> Find(string content, IReadOnlySet<long> items, IReadOnlyDictionary<long, (string File, TablePlace Place)> given)
    {
        var folder = Path.Combine(content, "..", "src", "LocalServices", "Play");
        if (!Directory.Exists(folder))
        {
            yield break;
        }
        var files = Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal).ToList();
        var unreadable = files.Select(FindMistake).OfType<string>().ToList();
        if (unreadable.Count > 0)
        {
            foreach (var mistake in unreadable)
            {
                yield return mistake;
            }
            yield break;
        }
        var spendable = _usedByRules.ToHashSet();
        foreach (var file in files)
        {
            foreach (var (name, number, line) in NumbersIn(File.ReadAllBytes(file)))
            {
                if (_itemFields.Contains(name) && !items.Contains(number))
                {
                    yield return $"{file}:{line}: there is no item {number}";
                }
                if (name == "Cost" && spendable.Add(number) && !given.ContainsKey(number))
                {
                    yield return $"{file}:{line}: players never get the resource {-number}, which is the price here";
                }
            }
        }
        foreach (var (resource, (file, place)) in given.Where(resource => !spendable.Contains(resource.Key)))
        {
            yield return TableJson.DescribeMistake(file, place, $"players get the resource {-resource} here, but can't spend it anywhere");
        }
    }

    /// <summary>Returns why a file can't be read; null if it can.</summary>
    private static string? FindMistake(string file)
    {
        try
        {
            NumbersIn(File.ReadAllBytes(file));
            return null;
        }
        catch (JsonException mistake)
        {
            return TableJson.DescribeMistake(file, mistake);
        }
    }

    private static List<(string Name, long Number, int Line)> NumbersIn(byte[] text)
    {
        var found = new List<(string, long, int)>();
        var reader = new Utf8JsonReader(text, new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        var name = "";
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.PropertyName)
            {
                name = reader.GetString()!;
            }
            else if (reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out var number))
            {
                found.Add((name, number, text.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n') + 1));
            }
        }
        return found;
    }
}
