using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Gives skins the other skins, texts and pictures that they use, directly from the content folder.</summary>
internal sealed class ContentHost : ISkinHost
{
    /// <summary>The files of the skins by name.</summary>
    private readonly Dictionary<string, string> _skins = [];

    /// <summary>The texts by id and then by language.</summary>
    private readonly Dictionary<int, Dictionary<string, string>> _texts;

    private readonly List<string> _files = [];
    private readonly string _root;
    private readonly string _language;
    private Dictionary<string, SourceAsset>? _pictures;

    public ContentHost(string root, string language)
    {
        (_root, _language) = (root, language);
        foreach (var file in Directory.EnumerateFiles(root, "*.prefab", SearchOption.AllDirectories))
        {
            _files.Add(file);
            _skins.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        }
        _texts = DataTables.ReadTexts(root);
    }

    /// <summary>Always true: samples replace the texts, pictures and list cells that the game's code would provide.</summary>
    public bool ShowsSampleContent => true;

    /// <summary>Whether skins are only checked for mistakes: missing texts then count as mistakes, and no pictures are drawn.</summary>
    public bool IsCheck { get; init; }

    /// <summary>The languages that have texts.</summary>
    public IEnumerable<string> Languages => _texts.Values.SelectMany(static text => text.Keys).Distinct();

    /// <summary>All .prefab files of the content folder. They contain skins and models.</summary>
    public IReadOnlyList<string> Files => _files;

    /// <param name="skin">Name of the skin, or path of its file.</param>
    public (string File, string Xml)? Read(string skin)
    {
        var file = _skins.GetValueOrDefault(skin, skin);
        return File.Exists(file) ? (Path.GetRelativePath(Path.Combine(_root, ".."), file), File.ReadAllText(file)) : null;
    }

    public Sprite? FindPicture(string name)
    {
        if (IsCheck)
        {
            return null;
        }
        _pictures ??= Directory.GetFiles(_root, "*.icons", SearchOption.AllDirectories).SelectMany(IconList.Read)
            .GroupBy(picture => picture.Name).ToDictionary(pictures => pictures.Key, pictures => pictures.First());
        return _pictures.TryGetValue(Path.HasExtension(name) ? name : name + ".png", out var found) ? BitmapSprite.Decode(found.Bytes) : null;
    }

    /// <summary>
    /// Finds a component of the engine. Returns null for the game's own components, which aren't available here. <see cref="SampleList"/> replaces the
    /// game's long lists.
    /// </summary>
    public Type? FindComponent(string name) =>
        name.StartsWith("InfiniteScrollView", StringComparison.Ordinal) ? typeof(SampleList) : ComponentTypes.Find(name);

    /// <summary>Shows a text. Returns false if it is missing and the skins are being checked.</summary>
    public bool SetText(Label label, int id)
    {
        var languages = _texts.GetValueOrDefault(id);
        var text = languages?.GetValueOrDefault(_language) ?? languages?.GetValueOrDefault(DataTables.English);
        if (text == null)
        {
            label.Text = $"NULL:{id}";
            return !IsCheck;
        }
        label.Text = text;
        return true;
    }

    /// <summary>Does nothing: only the game's code looks up controls by their names.</summary>
    public void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls)
    {
    }
}
