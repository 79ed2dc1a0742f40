using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Vantor.ABManager;
using Vantor.Data.Config;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;

namespace Vantor.ContentBuilder;

/// <summary>Checks all design tables and texts, for example whether the items, texts and rows to which they refer exist.</summary>
internal sealed partial class DataCheck
{
    private const string _placeholdersDiffer = "its translations have different placeholders, or the same ones in another order";

    /// <summary>Fields with items that the player pays. Items in all other fields are given to the player.</summary>
    private static readonly string[] _prices =
        [nameof(BuildingLevelInfo.UpItem), nameof(BuildingChangeInfo.ChangeConsume), nameof(ChangeIdList.ChangeCost), nameof(HeroRuneInfo.UpLevelItem)];

    private readonly List<string> _mistakes = [];
    private readonly List<(string File, object Table)> _tables = [];
    private readonly Dictionary<Type, HashSet<long>> _rows = [];
    /// <summary>Tables with a file that can't be read. References to their rows aren't checked.</summary>
    private readonly HashSet<Type> _unreadable = [];
    /// <summary>All texts by id, then by language, without the languages that have a folder of their own.</summary>
    private readonly Dictionary<int, Dictionary<string, string>> _texts = [];
    private readonly Dictionary<FieldInfo, Attribute[]> _attributes = [];
    /// <summary>Where in the tables players get each resource. The key is the resource's item id, such as -1 for gold.</summary>
    private readonly Dictionary<long, (string File, TablePlace Place)> _givenResources = [];

    private DataCheck(string content, Func<AssetInfo, bool>? isAsset)
    {
        ReadTexts(content);
        ReadTables(content);
        CheckLanguages(content);
        foreach (var (file, table) in _tables)
        {
            // Maps and the behaviour graphs of the world map's units have rules that the attributes of fields can't express.
            _mistakes.AddRange((table as ICheckedMapFile)?.FindMistakes().Select(found => TableJson.DescribeMistake(file, found.Place, found.Mistake)) ?? []);
            TableWalk.Visit(table, (record, field, _, place) =>
            {
                foreach (var mistake in Check(field, field.GetValue(record)))
                {
                    _mistakes.Add(TableJson.DescribeMistake(file, place, mistake));
                }
                // Check has just stored the field's attributes.
                if (field.GetValue(record) is int and < 0 and var resource && Array.Exists(_attributes[field], static attribute => attribute is ItemIdAttribute) && !IsPrice(place))
                {
                    _givenResources.TryAdd(resource, (file, place));
                }
                if (field.Name == nameof(AssetInfo.AssetName) && record is AssetInfo asset && isAsset?.Invoke(asset) == false)
                {
                    _mistakes.Add(TableJson.DescribeMistake(file, place, $"there is no asset {asset.path}"));
                }
                if (field.Name == nameof(DungeonCharacterInfo.Star) && record is DungeonCharacterInfo { CharacterID: > 0 } hero && !HeroHasStar(hero))
                {
                    // The hero would be missing in the battle.
                    _mistakes.Add(TableJson.DescribeMistake(file, place, $"hero {hero.CharacterID} has no star {hero.Star}"));
                }
                if (field.Name == nameof(ParameterInfoList.ValueList) && record is ParameterInfoList parameters)
                {
                    _mistakes.AddRange(FindMistakes(parameters).Select(mistake => TableJson.DescribeMistake(file, place, mistake)));
                }
            });
        }
        if (_unreadable.Count == 0) // the goods, which the local servers give and sell, can only be checked with all tables
        {
            _mistakes.AddRange(GoodsCheck.Find(content, RowsOf(typeof(ItemInfoList)), _texts, _givenResources));
        }
        var tables = _tables.DistinctBy(static table => table.Table.GetType()).ToDictionary(static table => table.Table.GetType());
        _mistakes.AddRange(HeroCheck.Find(tables, _texts));
        _mistakes.AddRange(ProgressCheck.Find(tables));
    }

    /// <summary>Returns a message for each mistake in the tables and texts of a content folder.</summary>
    /// <param name="isAsset">Returns whether an asset exists; null if this isn't known.</param>
    public static List<string> Find(string content, Func<AssetInfo, bool>? isAsset = null) => new DataCheck(content, isAsset)._mistakes;

    private void ReadTexts(string content)
    {
        var files = DataTables.TextFiles(content).Select(static file => (file, texts: DataTables.ReadTextFile(file))).ToList();
        var requiredLanguages = files.SelectMany(static file => file.texts.Values).SelectMany(static text => text.Keys).Append(DataTables.English).Distinct().ToList();
        var placeholders = new Dictionary<int, string>();
        foreach (var (file, texts) in files)
        {
            foreach (var (id, languages) in texts)
            {
                var place = new TablePlace(null, id);
                if (!_texts.TryAdd(id, languages))
                {
                    _mistakes.Add(TableJson.DescribeMistake(file, place, $"another file also has a text {id}"));
                }
                if (requiredLanguages.FindAll(language => !languages.ContainsKey(language)) is { Count: > 0 } missing)
                {
                    _mistakes.Add(TableJson.DescribeMistake(file, place, $"there is no translation for {string.Join(", ", missing)}"));
                }
                else if (languages.Values.Select(PlaceholdersIn).Distinct().Skip(1).Any())
                {
                    _mistakes.Add(TableJson.DescribeMistake(file, place, _placeholdersDiffer));
                }
                foreach (var text in languages.Values)
                {
                    CheckColors(file, place, text);
                }
                placeholders[id] = PlaceholdersIn(languages.GetValueOrDefault(DataTables.English, ""));
            }
        }
        foreach (var language in DataTables.TextFolders(content))
        {
            var translated = new HashSet<int>();
            foreach (var file in DataTables.TextFiles(content, language))
            {
                foreach (var (id, text) in TableJson.Read<Dictionary<int, string>>(file))
                {
                    var place = new TablePlace(null, id);
                    if (!translated.Add(id))
                    {
                        _mistakes.Add(TableJson.DescribeMistake(file, place, $"another file of this language also has a text {id}"));
                    }
                    if (placeholders.GetValueOrDefault(id) != PlaceholdersIn(text))
                    {
                        _mistakes.Add(TableJson.DescribeMistake(file, place, _texts.ContainsKey(id) ? _placeholdersDiffer : $"there is no text {id} in English"));
                    }
                    CheckColors(file, place, text);
                }
            }
        }
    }

    private void CheckColors(string file, TablePlace place, string text)
    {
        if (ColorBegin().Count(text) != ColorEnd().Count(text))
        {
            _mistakes.Add(TableJson.DescribeMistake(file, place, "each `<color=...>` needs a `</color>`"));
        }
    }

    /// <summary>Finds folders with texts of a language that players can't choose.</summary>
    private void CheckLanguages(string content)
    {
        if (_tables.Select(static table => table.Table).OfType<GlobalLanguageInfo>().FirstOrDefault() is { } languages)
        {
            _mistakes.AddRange(DataTables.TextFolders(content).Where(folder => !languages.GlobalList.Exists(language => language.TextKey() == folder))
                .Select(folder => $"{Path.Combine(content, "texts", folder)}:1: nobody sees these texts: no row of Language/GlobalInfo.json has the `PathName` \"{folder}\""));
        }
    }

    private void ReadTables(string content)
    {
        var folders = new[] { "config", "data" }.Select(folder => Path.Combine(content, folder)).Where(Directory.Exists);
        foreach (var file in folders.SelectMany(folder => Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)).Order(StringComparer.Ordinal))
        {
            if (DataTables.TypeOf(file) is { } type)
            {
                try
                {
                    _tables.Add((file, TableJson.Read(type, file)));
                }
                catch (TableJsonException mistake)
                {
                    _mistakes.Add(mistake.Message);
                    _unreadable.Add(type);
                }
            }
            else
            {
                _mistakes.Add($"{file}:1: the game has no table with this name");
            }
        }
    }

    private IEnumerable<string> Check(FieldInfo field, object? value)
    {
        if (!_attributes.TryGetValue(field, out var attributes))
        {
            _attributes[field] = attributes = [.. field.GetCustomAttributes()];
        }
        return attributes.Length == 0 ? [] : attributes.SelectMany(attribute => Check(attribute, value));
    }

    private IEnumerable<string> Check(Attribute attribute, object? value) => attribute switch
    {
        UnreadAttribute when IsSet(value) => ["the game doesn't use this value"],
        TextIdAttribute => NumbersIn(value).Where(id => id > 0 && !_texts.ContainsKey((int)id)).Select(id => $"there is no text {id}"),
        // The ids of resources are negative in most tables, and positive in a few.
        ItemIdAttribute => NumbersIn(value).Where(id => id != 0 && !IsResource(Math.Abs(id)) && IsMissing(typeof(ItemInfoList), id)).Select(id => $"there is no item {id}"),
        RowOfAttribute { Table: var table } => NumbersIn(value).Where(id => id > 0 && IsMissing(table, id)).Select(id => $"{Path.ChangeExtension(table.GetCustomAttribute<TableAttribute>()!.Files[0], ".json")} has no row {id}"),
        _ => [],
    };

    /// <summary>Returns the placeholders of a text in their order. The game fills them in this order and ignores their numbers.</summary>
    private static string PlaceholdersIn(string text) => string.Concat(Placeholder().Matches(text));

    [GeneratedRegex(@"\{[0-9]\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex("<color=", RegexOptions.IgnoreCase)]
    private static partial Regex ColorBegin();

    [GeneratedRegex("</color>", RegexOptions.IgnoreCase)]
    private static partial Regex ColorEnd();

    private bool HeroHasStar(DungeonCharacterInfo hero) => _unreadable.Contains(typeof(HeroInfoList))
        || _tables.Select(static table => table.Table).OfType<HeroInfoList>()
            .Any(heroes => heroes._List.GetValueOrDefault(hero.CharacterID)?.StartInfoList.Exists(star => star.Star == hero.Star) == true);

    /// <summary>Finds lists of different lengths, and values that should be numbers but aren't.</summary>
    private static IEnumerable<string> FindMistakes(ParameterInfoList parameters)
    {
        const byte numberType = 0;
        if (parameters.KeyList.Count != parameters.ValueList.Count || parameters.KeyList.Count != parameters.TypeList.Count)
        {
            yield return "`KeyList`, `TypeList` and `ValueList` must have the same length";
            yield break;
        }
        foreach (var (index, value) in parameters.ValueList.Index())
        {
            if (parameters.TypeList[index] == numberType && !float.TryParse(value, CultureInfo.InvariantCulture, out _))
            {
                yield return $"{parameters.KeyList[index]} is \"{value}\": write a number, or set its type to 1";
            }
        }
    }

    private static bool IsPrice(TablePlace? place) => place is var (parent, name) && (_prices.Contains(name) || IsPrice(parent));

    /// <summary>Whether a value differs from that of an omitted member.</summary>
    private static bool IsSet(object? value) => value switch
    {
        string text => text != "",
        ICollection items => items.Count > 0,
        _ => Convert.ToInt64(value) != 0,
    };

    private static IEnumerable<long> NumbersIn(object? value) => (value as IEnumerable ?? new[] { value }).Cast<object>().Select(Convert.ToInt64);

    /// <summary>Whether this is the type of a resource that tables can give or take. Achievement points, type 9999, aren't allowed there.</summary>
    private static bool IsResource(long type) => type is >= 1 and <= 13;

    private bool IsMissing(Type table, long row) => !_unreadable.Contains(table) && !RowsOf(table).Contains(row);

    /// <summary>Returns the keys of all dictionaries in a table.</summary>
    private HashSet<long> RowsOf(Type type)
    {
        if (!_rows.TryGetValue(type, out var rows))
        {
            _rows[type] = rows = [.. _tables.Where(table => table.Table.GetType() == type)
                .SelectMany(table => type.GetFields().Select(field => field.GetValue(table.Table)).OfType<IDictionary>())
                .SelectMany(dictionary => dictionary.Keys.Cast<object>()).Select(Convert.ToInt64)];
        }
        return rows;
    }
}
