namespace Vantor.Engine;

/// <summary>
/// The functions that create assets from their bytes, by file ending. An ending can have several functions: the requested type decides. If no type is
/// requested, the function that was registered first is used.
/// </summary>
public static class AssetKinds
{
    private static readonly List<(string Ending, Type Type, Func<AssetSource, EngineObject?> Read)> _kinds = [];

    static AssetKinds()
    {
        foreach (var ending in (ReadOnlySpan<string>)[".txt", ".json", ".xml", ".bytes"])
        {
            Register(ending, static source => new TextAsset(source.Bytes));
        }
        foreach (var ending in (ReadOnlySpan<string>)[".png", ".jpg"])
        {
            Register(ending, static source => ReadTexture(source.Bytes));
            Register(ending, static source => BitmapSprite.Decode(source.Bytes));
        }
        Register(BundleManifest.AssetName, BundleManifest.Read);
        Register(".controller", static source => AnimatorFile.Read(source.Text));
        Register(".controller", static source => new TextAsset(source.Bytes));
    }

    /// <param name="ending">A file ending such as ".png", or the whole name of a file without an ending.</param>
    /// <param name="read">Creates the asset. If it throws an exception, this is logged and the asset counts as missing.</param>
    public static void Register<T>(string ending, Func<AssetSource, T?> read) where T : EngineObject => _kinds.Add((ending, typeof(T), read));

    /// <summary>Whether there is a function that creates an asset of this type from a file with this name.</summary>
    internal static bool CanRead(string name, Type wanted) => FindReader(name, wanted) != null;

    /// <summary>Creates an asset. Returns null if no function creates this type from such a file, or if the function fails.</summary>
    internal static EngineObject? Read(AssetSource source, Type wanted)
    {
        try
        {
            var asset = FindReader(source.Name, wanted)?.Invoke(source);
            if (asset != null)
            {
                asset.Name = Path.GetFileNameWithoutExtension(source.Name);
            }
            return asset;
        }
        catch (Exception error)
        {
            Log.Error(error, $"asset {source.Name}");
            return null;
        }
    }

    private static Texture? ReadTexture(byte[] file)
    {
        var texture = new Texture(0, 0);
        return texture.Load(file) ? texture : null;
    }

    private static Func<AssetSource, EngineObject?>? FindReader(string name, Type wanted)
    {
        var ending = Path.GetExtension(name) is "" ? Path.GetFileName(name) : Path.GetExtension(name);
        return _kinds.Find(kind => kind.Ending.Equals(ending, StringComparison.OrdinalIgnoreCase) && kind.Type.IsAssignableTo(wanted)).Read;
    }
}
