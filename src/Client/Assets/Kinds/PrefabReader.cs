using System.Xml;

namespace Vantor.ABManager;

/// <summary>Creates templates from prefab files: a <c>&lt;Model&gt;</c> becomes an object of the world, anything else a skin of the interface.</summary>
public sealed class PrefabReader : Sys_Singleton<PrefabReader>, ISkinHost
{
    private const string _extension = ".prefab";
    private const string _modelBundle = "models.vantor_ab";

    private SkinLibrary _skins = null!;
    private ModelReader? _models;

    /// <summary>The bundle from which a prefab is being read; null if none is being read.</summary>
    private Bundle? _bundle;

    static PrefabReader()
    {
        // A kind of file can be read as assets of several types.
        AssetKinds.Register(_extension, static source => GetInstance().ReadPrefab(source));
        AssetKinds.Register(_extension, static source => new TextAsset(source.Bytes));
        AssetKinds.Register(".model", static source => new TextAsset(source.Bytes));
        AssetKinds.Register(".mat", static source => MaterialReader.Read(source));
        AssetKinds.Register(".shader", static source => Shader.Define(Path.GetFileNameWithoutExtension(source.Name), source.Text));
        foreach (var extension in (ReadOnlySpan<string>)[".asset", ".ttf", ".ttc", ".fontsettings", ".bak"])
        {
            AssetKinds.Register(extension, static source => new TextAsset(source.Bytes));
        }
    }

    public PrefabReader() => UseTheme(Resources.Load<TextAsset>("theme"));

    /// <summary>Whether skins show sample texts and sample cells.</summary>
    public bool ShowsSampleContent { get; set; }

    /// <summary>Sets the theme and discards all cached skins and models.</summary>
    /// <param name="theme">The theme's file; null to keep the current theme.</param>
    public void UseTheme(TextAsset? theme)
    {
        if (theme != null)
        {
            Theme.Current = Theme.Parse("theme.xml", theme.Text);
        }
        _skins = new SkinLibrary(Theme.Current!, this);
        _models = null;
    }

    /// <summary>Creates a skin by its name. Works only while <see cref="ShowsSampleContent"/> is true.</summary>
    public SceneObject Build(string skin) => _skins.Load(skin).Build();

    (string File, string Xml)? ISkinHost.Read(string skin)
    {
        var text = FindSkinFile(skin + _extension);
        return text == null ? null : (skin + _extension, text.Text);
    }

    /// <summary>Returns null: the game has no sample pictures, only the tools that preview skins have them.</summary>
    public Sprite? FindPicture(string name) => null;

    public Type? FindComponent(string name) => ComponentTypes.Find(name);

    /// <summary>
    /// Sets a label to the text with this id, in the player's language. Returns true even if the text is missing, because the skin is still valid.
    /// </summary>
    public bool SetText(Label label, int id)
    {
        label.AddComponent<GlobalizationTextCtrl>().RestTextId(id);
        return true;
    }

    /// <summary>Stores the named controls of a skin, so that panels find them by name.</summary>
    public void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls)
    {
        var index = owner.AddComponent<ControlIndex>();
        index.ControNamelList.AddRange(controls.Select(static control => control.Name));
        index.ControObjlList.AddRange(controls);
    }

    private SceneObject ReadPrefab(AssetSource source)
    {
        var previousBundle = _bundle;
        _bundle = source.Bundle;
        try
        {
            return IsModel(source.Text)
                ? (_models ??= new ModelReader(ReadModel)).Parse(source.Name, source.Text).Build()
                : _skins.Parse(Path.GetFileNameWithoutExtension(source.Name), source.Name, source.Text).Build();
        }
        finally
        {
            _bundle = previousBundle;
        }
    }

    private static bool IsModel(string xml)
    {
        using var reader = XmlReader.Create(new StringReader(xml));
        return reader.MoveToContent() == XmlNodeType.Element && reader.Name == "Model";
    }

    /// <param name="name">
    /// The model's name. If the model isn't in the folder "models", the name begins with its folder: "../heroes/Bramble.prefab".
    /// </param>
    private static string? ReadModel(string name)
    {
        const string otherFolder = "../";
        var bundle = name.StartsWith(otherFolder, StringComparison.Ordinal) ? $"{Path.GetDirectoryName(name)![otherFolder.Length..]}.vantor_ab" : _modelBundle;
        var text = AssetBundleLoader.GetInstance().SyncLoadAsset<TextAsset>(bundle, Path.GetFileName(ModelReader.FileOf(name)));
        return text == null ? null : text.Text;
    }

    /// <summary>Finds a skin's file: first in the bundle that is being read, then in other bundles.</summary>
    private TextAsset? FindSkinFile(string file)
    {
        var found = _bundle?.Load<TextAsset>(file);
        if (found != null)
        {
            return found;
        }
        return ListOtherBundles().Select(bundle => AssetBundleLoader.GetInstance().SyncLoadAsset<TextAsset>(bundle, file)).FirstOrDefault(static text => text != null);
    }

    /// <summary>Returns the names of the other bundles that can contain skins.</summary>
    private IEnumerable<string> ListOtherBundles()
    {
        var bundles = AssetBundleObjInfoManager.GetInstance();
        if (ShowsSampleContent)
        {
            return bundles.ForeachAssetBundle.Select(static bundle => bundle.BundleInfo.bundleName);
        }
        return _bundle == null ? [] : bundles.GetAssetBundleObjInfo(_bundle.Name)?.BundleInfo.DependentBundleList ?? [];
    }
}
