using System.Text.Json;
using System.Text.Json.Nodes;
using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>Checks the JSON files of the local servers, which list what the servers give and sell.</summary>
internal static class GoodsCheck
{
    private static readonly string[] _itemFields = ["Item", "item_id"];

    /// <summary>
    /// Item ids of resources that needn't be a price in these files. Players use gold, gems, crystal, experience (-6, -10) and green stones
    /// (-12) for upgrades, levels and more. Daily and weekly quest points (-8, -11) are only counted.
    /// </summary>
    private static readonly long[] _uncheckedResources = [-1, -2, -3, -6, -8, -10, -11, -12];

    /// <summary>Fields of calendar.json that contain the id of a text as a JSON string.</summary>
    private static readonly string[] _textFields = ["title", "content", "custom_name"];

    /// <param name="content">Path of the content folder, from which the servers' folder is found. Nothing is checked if the servers' folder is missing.</param>
    /// <param name="items">All ids in the item table.</param>
    /// <param name="given">Where in the tables players get each resource. The key is the resource's item id, such as -1 for gold.</param>
    public static IEnumerable<string> Find(string content, IReadOnlySet<long> items, IReadOnlyDictionary<int, Dictionary<string, string>> texts, IReadOnlyDictionary<long, (string File, TablePlace Place)> given)
    {
        var files = FilesOf(content);
        if (files.Length == 0)
        {
            yield break;
        }
        var unreadable = files.Select(FindUnreadable).OfType<string>().ToList();
        if (unreadable.Count > 0)
        {
            foreach (var mistake in unreadable)
            {
                yield return mistake;
            }
            yield break;
        }
        var spendable = _uncheckedResources.ToHashSet(); // the loop adds all resources that appear in prices
        foreach (var file in files)
        {
            foreach (var (owner, name, value, place) in ValuesIn(Read(file), null))
            {
                if (FindMistake(owner, name, value) is { } mistake)
                {
                    yield return TableJson.DescribeMistake(file, place, mistake);
                }
                // "Cost" is the resource to pay with. The amount is called "Price".
                if (name == "Cost" && value.TryGetValue(out long resource) && !spendable.Contains(resource))
                {
                    spendable.Add(resource);
                    if (!given.ContainsKey(resource))
                    {
                        yield return TableJson.DescribeMistake(file, place, $"players never get the resource {-resource}, which is the price here");
                    }
                }
            }
        }
        foreach (var (resource, (file, place)) in given.Where(gift => !spendable.Contains(gift.Key)))
        {
            yield return TableJson.DescribeMistake(file, place, $"players get the resource {-resource} here, but can't spend it anywhere");
        }

        string? FindMistake(JsonObject owner, string name, JsonValue value)
        {
            var kind = value.GetValueKind();
            if (kind == JsonValueKind.String && _textFields.Contains(name))
            {
                return int.TryParse(value.GetValue<string>(), out var text) && texts.ContainsKey(text) ? null : $"write the number of a text instead of \"{value}\"";
            }
            if (kind != JsonValueKind.Number || !value.TryGetValue(out long number))
            {
                return null;
            }
            return name switch
            {
                _ when _itemFields.Contains(name) && !items.Contains(number) => $"there is no item {number}",
                "Number" when owner["Goods"] is JsonArray goods && number > goods.Count => $"the shop shows {number} goods, but has only {goods.Count}: add goods or write a lower number",
                _ => null,
            };
        }
    }

    /// <summary>Returns why a file can't be read; null if it can.</summary>
    private static string? FindUnreadable(string file)
    {
        try
        {
            var text = File.ReadAllBytes(file);
            var reader = new Utf8JsonReader(text, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
            var names = new Stack<HashSet<string>>();
            while (reader.Read())
            {
                if (reader.TokenType == JsonTokenType.StartObject)
                {
                    names.Push([]);
                }
                else if (reader.TokenType == JsonTokenType.EndObject)
                {
                    names.Pop();
                }
                else if (reader.TokenType == JsonTokenType.PropertyName && !names.Peek().Add(reader.GetString()!))
                {
                    return $"{file}:{text.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n') + 1}: `{reader.GetString()}` stands twice in the same record";
                }
            }
            return null;
        }
        catch (JsonException mistake)
        {
            return TableJson.DescribeMistake(file, mistake);
        }
    }

    private static JsonNode? Read(string file) =>
        JsonNode.Parse(File.ReadAllText(file), documentOptions: new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });

    /// <summary>Returns the files that are checked; none if the servers' folder is missing.</summary>
    public static string[] FilesOf(string content) => Path.GetFullPath(Path.Combine(content, "..", "src", "LocalServices", "Play")) is var folder && Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)]
        : [];

    /// <summary>Returns all numbers and texts, with the objects and fields that contain them.</summary>
    private static IEnumerable<(JsonObject Owner, string Name, JsonValue Value, TablePlace Place)> ValuesIn(JsonNode? node, TablePlace? parent)
    {
        switch (node)
        {
            case JsonObject owner:
                foreach (var (name, child) in owner)
                {
                    var place = new TablePlace(parent, name);
                    foreach (var found in child is JsonValue value ? [(owner, name, value, place)] : ValuesIn(child, place))
                    {
                        yield return found;
                    }
                }
                break;
            case JsonArray list:
                foreach (var found in list.SelectMany((child, index) => ValuesIn(child, new TablePlace(parent, index))))
                {
                    yield return found;
                }
                break;
        }
    }
}
