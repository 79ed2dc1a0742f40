using System.Text.Json;
using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>
/// Checks the JSON files beside the code of the local servers, which list what the servers give and sell. Finds items that aren't in the
/// tables, and resources that are never given or never spent.
/// </summary>
internal static class GoodsCheck
{
    private static readonly string[] _items = ["Item", "item_id"];

    /// <summary>Resources that needn't be spent: the rules use gold, gems, crystal, experience and dust, and points are only counted.</summary>
    private static readonly long[] _takenByRules = [-1, -2, -3, -6, -8, -10, -11, -12];

    /// <param name="content">Path of the content folder, from which the servers' folder is found. Without that folder nothing is checked.</param>
    /// <param name="earned">The resources that tables give, by their negated type, each with one place where it is given.</param>
    public static IEnumerable<string> Find(string content, IReadOnlySet<long> items, IReadOnlyDictionary<long, (string File, TablePlace Place)> earned)
    {
        var folder = Path.Combine(content, "..", "src", "LocalServices", "Play");
        if (!Directory.Exists(folder))
        {
            yield break;
        }
        var taken = _takenByRules.ToHashSet();
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            foreach (var (name, number, line) in Numbers(File.ReadAllBytes(file)))
            {
                if (_items.Contains(name) && !items.Contains(number))
                {
                    yield return $"{file}:{line}: there is no item {number}";
                }
                if (name == "Cost" && taken.Add(number) && !earned.ContainsKey(number))
                {
                    yield return $"{file}:{line}: nothing gives the resource {-number}";
                }
            }
        }
        foreach (var (resource, (file, place)) in earned.Where(resource => !taken.Contains(resource.Key)))
        {
            yield return TableJson.Message(file, place, $"nothing takes the resource {-resource}");
        }
    }

    private static List<(string Name, long Number, int Line)> Numbers(byte[] text)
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
