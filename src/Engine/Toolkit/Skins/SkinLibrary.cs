namespace Vantor.Engine;

/// <summary>Reads skins and caches them. A skin can use other skins as parts: the element "Button" stands for the file Button.prefab.</summary>
public sealed class SkinLibrary(Theme theme, ISkinHost host)
{
    private readonly Dictionary<string, Markup?> _files = [];
    private readonly Dictionary<string, Skin> _skins = [];

    public Theme Theme => theme;

    /// <summary>The source of the skins' files and texts.</summary>
    public ISkinHost Host => host;

    /// <summary>Returns the skin with this name. Throws an error with file and line if the skin is missing or has a mistake.</summary>
    public Skin Load(string name)
    {
        if (!_skins.TryGetValue(name, out var skin))
        {
            var file = Find(name) ?? throw new MarkupException(name, 0, "there is no skin with this name");
            _skins[name] = skin = ReadSkin(name, file);
        }
        return skin;
    }

    /// <summary>Reads a skin from a text, without caching it.</summary>
    public Skin Parse(string name, string file, string xml) => ReadSkin(name, Markup.Parse(file, xml));

    /// <summary>Returns the content of a skin's file, or null if there is no such skin.</summary>
    internal Markup? Find(string name)
    {
        if (!_files.TryGetValue(name, out var file))
        {
            file = host.Read(name) is { } found ? Markup.Parse(found.File, found.Xml) : null;
            _files[name] = file;
        }
        return file;
    }

    private Skin ReadSkin(string name, Markup file)
    {
        var root = new SkinReader(this).Read(file);
        root.HasIndex = true; // code finds the named elements of the skin from its root
        return new Skin(name, root, this);
    }
}
