using Vantor.Data.Language;
using Vantor.Sys;

namespace Vantor.UI;

/// <summary>Builds the game's skins, and gives them the texts, pictures and components that they name.</summary>
public sealed class GameSkins : Sys_Singleton<GameSkins>, ISkinHost
{
    private readonly Dictionary<string, string> _files = [];
    private readonly Dictionary<string, Type> _components = [];
    private readonly SkinLibrary _library;

    public GameSkins()
    {
        foreach (var file in Directory.EnumerateFiles(Folders.Shipped, "*.prefab", SearchOption.AllDirectories))
        {
            _files[Path.GetFileNameWithoutExtension(file)] = file;
        }
        foreach (var type in typeof(Component).Assembly.GetTypes().Concat(GetType().Assembly.GetTypes()))
        {
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
            {
                _components[type.Name] = type;
            }
        }
        var theme = Path.Combine(Folders.Shipped, "ui", "theme.xml");
        Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
        _library = new SkinLibrary(Theme.Current, this);
    }

    /// <summary>On in scenes that show skins by themselves, without the code that fills them.</summary>
    public bool ShowsSamples { get; set; }

    public SceneObject Build(string skin) => _library.Load(skin).Build();

    public (string File, string Xml)? Read(string skin) =>
        _files.TryGetValue(skin, out var file) ? (file, File.ReadAllText(file)) : null;

    public Sprite? FindPicture(string name) => null;

    public Type? FindComponent(string name) => _components.GetValueOrDefault(name);

    public bool SetText(Label label, int id)
    {
        label.Text = GameStringMgr.GetInstance().GetGameString(id);
        return true;
    }

    public void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls)
    {
        var index = owner.AddComponent<ControlIndex>();
        index.ControNamelList.AddRange(controls.Select(control => control.Name));
        index.ControObjlList.AddRange(controls);
    }
}
