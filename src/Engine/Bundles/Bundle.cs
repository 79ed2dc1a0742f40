using System.IO.Compression;
using System.IO.Hashing;

namespace Vantor.Engine;

/// <summary>
/// A file that contains assets, in zip format. A missing or damaged file or asset gives null, never an exception. While an asset is
/// in use, loading it again as the same type returns the same object.
/// </summary>
public sealed class Bundle
{
    /// <summary>256 MB. Larger assets count as missing, so that a damaged bundle can't use up the memory.</summary>
    private const long _maxAssetBytes = 256 << 20;

    private static readonly List<Bundle> _open = [];

    private readonly ZipArchive _archive;
    private readonly Dictionary<(string Name, Type Type), WeakReference<EngineObject>> _loaded = [];

    private Bundle(string name, ZipArchive archive) => (Name, _archive) = (name, archive);

    public string Name { get; }

    /// <summary>The file names of all assets, with their endings.</summary>
    public IEnumerable<string> AssetNames => _archive.Entries.Select(static entry => entry.FullName);

    /// <summary>Opens a bundle. Its file stays open. Returns null if the file is missing or damaged.</summary>
    public static Bundle? Open(string path) => File.Exists(path) ? AddOpen(ReadBundle(path)) : null;

    /// <summary>Opens a bundle in the background.</summary>
    public static Loading<Bundle> OpenAsync(string path) => new(Background.Run(() => (object?)ReadBundle(path)), AddOpen);

    /// <summary>Opens a bundle whose file is already in memory.</summary>
    public static Bundle? Open(string name, byte[] bytes) => AddOpen(ReadBundle(name, new MemoryStream(bytes)));

    /// <summary>Opens a bundle whose file is already in memory, in the background.</summary>
    public static Loading<Bundle> OpenAsync(string name, byte[] bytes) =>
        new(Background.Run(() => (object?)ReadBundle(name, new MemoryStream(bytes))), AddOpen);

    /// <summary>Returns the asset with a name and type, or null.</summary>
    public T? Load<T>(string name) where T : EngineObject => (T?)Load(name, typeof(T));

    /// <summary>Returns the asset with a name, or null. Without a type, the file ending decides what is created.</summary>
    public EngineObject? Load(string name, Type? type = null)
    {
        var wanted = type ?? typeof(EngineObject);
        return FindLoaded(name, wanted, out var known) ? known : CreateAsset(name, wanted, ReadBytes(name));
    }

    /// <summary>Reads an asset in the background, and creates its object on the main thread.</summary>
    public Loading<EngineObject> LoadAsync(string name, Type? type = null)
    {
        var wanted = type ?? typeof(EngineObject);
        return new Loading<EngineObject>(
            Background.Run(() => (object?)ReadBytes(name)),
            bytes => FindLoaded(name, wanted, out var known) ? known : CreateAsset(name, wanted, (byte[]?)bytes));
    }

    /// <summary>Returns all assets that can be loaded as this type.</summary>
    public List<T> LoadAll<T>() where T : EngineObject =>
        [.. AssetNames.Where(static name => AssetKinds.CanRead(name, typeof(T))).Select(Load<T>).OfType<T>()];

    /// <summary>Closes the bundle, and destroys its loaded assets if <paramref name="destroyAssets"/> is true.</summary>
    public void Unload(bool destroyAssets)
    {
        _open.Remove(this);
        foreach (var reference in destroyAssets ? _loaded.Values.ToArray() : [])
        {
            if (reference.TryGetTarget(out var asset))
            {
                EngineObject.DestroyNow(asset);
            }
        }
        _loaded.Clear();
        lock (_archive)
        {
            _archive.Dispose();
        }
    }

    /// <summary>Closes all bundles, and destroys their loaded assets if <paramref name="destroyAssets"/> is true.</summary>
    public static void UnloadAll(bool destroyAssets)
    {
        foreach (var bundle in _open.ToArray())
        {
            bundle.Unload(destroyAssets);
        }
    }

    /// <summary>Lets the runtime free the memory of unused assets in the background, if it finds this worthwhile now.</summary>
    public static void UnloadUnused() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    /// <summary>Returns the unpacked content of a file in an archive.</summary>
    /// <exception cref="InvalidDataException">The content doesn't match its checksum. The zip library doesn't check this itself.</exception>
    public static byte[] ReadWhole(ZipArchiveEntry entry)
    {
        using var content = entry.Open();
        var bytes = new byte[entry.Length];
        content.ReadExactly(bytes);
        return Crc32.HashToUInt32(bytes) == entry.Crc32 ? bytes : throw new InvalidDataException("its checksum is wrong");
    }

    private static Bundle? ReadBundle(string path)
    {
        try
        {
            return ReadBundle(Path.GetFileName(path), new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {path} can't be read: {error.Message}");
            return null;
        }
    }

    private static Bundle? ReadBundle(string name, Stream content)
    {
        try
        {
            var archive = new ZipArchive(content);
            _ = archive.Entries; // reads the list of entries, which may be damaged
            return new Bundle(name, archive);
        }
        catch (InvalidDataException error)
        {
            content.Dispose();
            Log.Warning($"The bundle {name} is damaged: {error.Message}");
            return null;
        }
    }

    /// <summary>Adds a bundle to the open ones. Returns null if it couldn't be read.</summary>
    private static Bundle? AddOpen(object? read)
    {
        if (read is Bundle bundle)
        {
            _open.Add(bundle);
            return bundle;
        }
        return null;
    }

    private bool FindLoaded(string name, Type type, out EngineObject? asset)
    {
        asset = null;
        return _loaded.TryGetValue((name, type), out var reference) && reference.TryGetTarget(out asset) && asset != null;
    }

    private EngineObject? CreateAsset(string name, Type type, byte[]? bytes)
    {
        var asset = bytes == null ? null : AssetKinds.Read(new AssetSource(name, bytes, this), type);
        if (asset != null)
        {
            _loaded[(name, type)] = new WeakReference<EngineObject>(asset);
        }
        return asset;
    }

    /// <summary>Reads the bytes of an asset, or returns null if it is missing or damaged. Can be called on any thread.</summary>
    private byte[]? ReadBytes(string name)
    {
        lock (_archive)
        {
            try
            {
                var entry = _archive.GetEntry(name);
                if (entry == null || entry.Length > _maxAssetBytes)
                {
                    return null;
                }
                return ReadWhole(entry);
            }
            catch (Exception error) when (error is InvalidDataException or IOException or ObjectDisposedException)
            {
                Log.Warning($"{name} in the bundle {Name} can't be read: {error.Message}");
                return null;
            }
        }
    }
}
