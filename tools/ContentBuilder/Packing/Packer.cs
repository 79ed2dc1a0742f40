using System.Globalization;
using System.Text;
using System.Text.Json;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Packs a content folder: each folder becomes a bundle, each file an asset. Unchanged bundles aren't packed again.</summary>
internal sealed class Packer
{
    public const string Usage = """
        content-builder pack content-folder output-folder
        content-builder name content-folder ABResourcesFolder.cs
        """;

    private const string _ending = ".vantor_ab";
    private const string _versionFile = "config_v2.txt";

    private readonly string _content;

    /// <summary>The assets that must exist. A stand-in replaces a missing one.</summary>
    private readonly Catalogue _catalogue;
    private readonly SortedDictionary<string, PackedBundle> _bundles = new(StringComparer.Ordinal);
    private readonly SkinIndex _skins = new();

    /// <summary>The lines of stand-ins.txt: the paths of missing assets and of missing translations.</summary>
    private readonly List<string> _standIns = [];
    private string _output = "";

    private Packer(string content)
    {
        _content = Path.GetFullPath(content);
        _catalogue = new Catalogue(content);
        FindAssets();
        AddStandIns();
    }

    private string BundleFolder => Path.Combine(_output, "bundles");

    /// <summary>The game's settings, which contain the version of the bundles.</summary>
    private string SettingsFile => Path.GetFullPath(Path.Combine(_content, "..", "src", "Game", "settings.json"));

    private string[] SoundBanks => [.. Directory.EnumerateFiles(Path.Combine(_content, "sounds"), "*.bank").Order(StringComparer.Ordinal)];

    /// <summary>Runs a task with a new packer, and prints mistakes in the content. Returns the program's exit code.</summary>
    public static int Run(string content, Func<Packer, bool> task)
    {
        try
        {
            return task(new Packer(content)) ? 0 : 1;
        }
        catch (Exception error) when (error is MarkupException or TableJsonException)
        {
            Console.Error.WriteLine(Error(error.Message));
            return 1;
        }
    }

    /// <summary>Writes the class in which the game finds its assets.</summary>
    public bool WriteAssetNames(string file)
    {
        WriteIfChanged(file, Encoding.UTF8.GetBytes(CatalogueClass.Write(_bundles.Values, _catalogue.Folders.Select(folder => folder.Folder))));
        return true;
    }

    /// <summary>Packs everything that has changed. Returns false if there are mistakes.</summary>
    public bool Pack(string output)
    {
        _output = output;
        var last = ReadLastBundles();
        var builderVersion = string.Concat(new[] { typeof(Packer), typeof(TableAttribute), typeof(Loop) }.Select(type => type.Module.ModuleVersionId));
        var changed = new List<PackedBundle>();
        foreach (var bundle in _bundles.Values)
        {
            bundle.SourceHash = bundle.HashSources(builderVersion); // a changed builder packs everything again
            if (last.TryGetValue(bundle.Name, out var known) && known.SourceHash == bundle.SourceHash && known.IsOutputIntact(BundleFolder))
            {
                (bundle.Hash, bundle.Size, bundle.Needs) = (known.Hash, known.Size, known.Needs);
            }
            else
            {
                changed.Add(bundle);
            }
        }
        if (changed.Count > 0 || last.Count != _bundles.Count)
        {
            if (!Check(changed))
            {
                return false;
            }
            var theme = Path.Combine(_content, "ui", "theme.xml");
            Theme.Current = Theme.Parse(theme, File.ReadAllText(theme));
            Directory.CreateDirectory(BundleFolder);
            // Creates the assets first, in parallel: if each bundle created its own, the few with most pictures would take long.
            // The first use of Bytes creates an asset.
            Parallel.ForEach(changed.SelectMany(bundle => bundle.Assets.Values), asset => _ = asset.Bytes);
            Parallel.ForEach(changed, bundle => bundle.Pack(BundleFolder, _skins));
            Finish();
        }
        CopyFolder("sounds");
        CopyFolder("resources");
        WriteTraditionalTexts();
        WriteIfChanged(Path.Combine(_output, "resources", "theme.xml"), File.ReadAllBytes(Path.Combine(_content, "ui", "theme.xml")));
        WriteIfChanged(Path.Combine(_output, "stand-ins.txt"), Encoding.UTF8.GetBytes(string.Join('\n', _standIns) + "\n"));
        if (changed.Count > 0)
        {
            Console.WriteLine($"{changed.Count} of {_bundles.Count} bundles packed; {_standIns.Count} assets and translations are missing and were replaced; they are listed in {Path.Combine(_output, "stand-ins.txt")}");
        }
        return true;
    }

    private void FindAssets()
    {
        foreach (var directory in Directory.EnumerateDirectories(_content, "*", SearchOption.AllDirectories))
        {
            var folder = Path.GetRelativePath(_content, directory).Replace('\\', '/');
            if (folder.Split('/')[0] is "sounds" or "resources" or "texts")
            {
                continue;
            }
            foreach (var file in Directory.EnumerateFiles(directory))
            {
                foreach (var asset in ReadFile(_catalogue.FolderName(folder), file))
                {
                    Add(_catalogue.FolderName(folder), asset);
                }
            }
        }
        foreach (var (language, table) in DataTables.TextTables(_content))
        {
            Add($"data/Language/{language}", table);
        }
        var version = ReadVersion();
        // The sounds and the local servers' JSON files aren't in a bundle. They are listed as sources of the version file, so that a change to them
        // starts the checks and the packing.
        Add("config", new SourceAsset(_versionFile, [SettingsFile, .. SoundBanks, .. GoodsCheck.FilesOf(_content)], () => SerializeVersion(version)));
        Add("config", Fingerprint.Make(Path.GetFullPath(Path.Combine(_content, "..", "src"))));
        Add("Game/WorldMap/TestServerData", MapSource.ReadForDebugPanel(Path.Combine(_content, "data", "WorldMap", "Area.json")));
    }

    private IEnumerable<SourceAsset> ReadFile(string folder, string file)
    {
        var name = Path.GetFileName(file);
        return Path.GetExtension(name) switch
        {
            ".md" => [],
            ".icons" => IconList.Read(file),
            ".json" when DataTables.TypeOf(file) != null =>
                DataTables.Read(file).Select(asset => asset with { Name = _catalogue.AssetName(folder, asset.Name) }),
            _ => [new SourceAsset(_catalogue.AssetName(folder, name), [file], () => File.ReadAllBytes(file))],
        };
    }

    private void AddStandIns()
    {
        foreach (var (folder, assets) in _catalogue.Folders)
        {
            foreach (var name in assets)
            {
                if (!_bundles.TryGetValue(BundleName(folder), out var bundle) || !bundle.Assets.ContainsKey(name))
                {
                    Add(folder, StandIns.Make(folder, name));
                    _standIns.Add($"{folder}/{name}");
                }
            }
        }
        _standIns.AddRange(DataTables.FindUntranslated(_content));
    }

    private void Add(string folder, SourceAsset asset)
    {
        var name = BundleName(folder);
        if (!_bundles.TryGetValue(name, out var bundle))
        {
            _bundles[name] = bundle = new PackedBundle(name, folder);
        }
        if (bundle.Assets.TryAdd(asset.Name, asset) && asset.Name.EndsWith(".prefab", StringComparison.Ordinal))
        {
            _skins.Add(Path.GetFileNameWithoutExtension(asset.Name), name);
        }
    }

    private static string BundleName(string folder) => folder.ToLowerInvariant().Replace('/', '_') + _ending;

    private bool Check(List<PackedBundle> changed)
    {
        var changedFiles = changed.SelectMany(bundle => bundle.Assets.Values).SelectMany(asset => asset.Files).ToHashSet();
        List<string> mistakes = [.. CheckData(changedFiles), .. SoundCheck.Find(_content, changedFiles), .. CheckSkins(changedFiles)];
        foreach (var mistake in mistakes)
        {
            Console.Error.WriteLine(Error(mistake));
        }
        return mistakes.Count == 0;
    }

    /// <summary>Checks all tables if one of them has changed, because they refer to each other.</summary>
    private List<string> CheckData(HashSet<string> changedFiles) => changedFiles.Any(file => file.EndsWith(".json", StringComparison.Ordinal))
        ? DataCheck.Find(_content, asset => _bundles.TryGetValue(asset.BundleName, out var bundle) && bundle.Assets.ContainsKey(asset.AssetName))
        : [];

    /// <summary>Checks the changed skins, models and animators. Checks all of them after a change of what they share.</summary>
    private List<string> CheckSkins(HashSet<string> changedFiles)
    {
        var checksAll = changedFiles.Any(file => Path.GetFileName(file) == "theme.xml" || Path.GetExtension(file) == ".model" || Path.GetFileName(Path.GetDirectoryName(file)) is "parts" or "texts");
        return checksAll || changedFiles.Any(file => Path.GetExtension(file) is ".prefab" or ".controller")
            ? ContentCheck.Find(_content, checksAll ? null : changedFiles)
            : [];
    }

    /// <summary>Formats a mistake like a compiler error, so that the build lists it among its errors.</summary>
    private static string Error(string mistake)
    {
        var end = mistake.IndexOf(": ", StringComparison.Ordinal);
        var line = mistake.LastIndexOf(':', end - 1);
        return $"{mistake[..line]}({mistake[(line + 1)..end]}): error CONTENT{mistake[end..]}";
    }

    /// <summary>Writes the manifest, the list of file sizes, the sounds and the program's icon, and deletes old bundles and the signature, which no longer fits.</summary>
    private void Finish()
    {
        File.Delete(Path.Combine(BundleFolder, BundleSignature.FileName));
        var manifest = new BundleManifest(_bundles.Values.ToDictionary(bundle => bundle.Name, bundle => new BundleManifest.Entry(bundle.Hash, bundle.Needs)));
        SafeFile.Write(Path.Combine(BundleFolder, "StreamingAssets"), BundleWriter.Pack([(BundleManifest.AssetName, manifest.ToBytes())]));
        File.WriteAllText(Path.Combine(BundleFolder, "MapFile.txt"), string.Join(';', _bundles.Values.Select(bundle => $"{bundle.Name},{bundle.Size}")));
        File.WriteAllBytes(Path.Combine(BundleFolder, "Audio_HotUpdate.pak"), SoundPack.Write(SoundBanks));
        File.WriteAllBytes(Path.Combine(_output, "vantor.ico"), ProgramIcon.Make(_bundles["ui_login_sprite_en" + _ending].Assets["Window.png"].Bytes));
        foreach (var file in Directory.EnumerateFiles(BundleFolder, "*" + _ending))
        {
            if (!_bundles.ContainsKey(Path.GetFileName(file)))
            {
                File.Delete(file);
            }
        }
        SafeFile.Write(Path.Combine(_output, "packed.json"), JsonSerializer.SerializeToUtf8Bytes(_bundles));
    }

    /// <summary>Returns the version of the bundles from the game's settings.</summary>
    private int ReadVersion()
    {
        const string setting = "BundleVersion";
        var text = File.ReadAllText(SettingsFile);
        try
        {
            if (int.TryParse(JsonSerializer.Deserialize<Dictionary<string, string>>(text)!.GetValueOrDefault(setting), NumberStyles.None, CultureInfo.InvariantCulture, out var version))
            {
                return version;
            }
        }
        catch (JsonException error)
        {
            throw new MarkupException(SettingsFile, (int)error.LineNumber.GetValueOrDefault() + 1, error.Message);
        }
        var line = text[..Math.Max(0, text.IndexOf($"\"{setting}\"", StringComparison.Ordinal))].Count(character => character == '\n') + 1;
        throw new MarkupException(SettingsFile, line, $"{setting} must be a whole number.");
    }

    /// <summary>Returns the content of the version file: the version of the bundles and two unused fields.</summary>
    private static byte[] SerializeVersion(int version)
    {
        var config = new MemoryStream();
        var table = new SerializeTool();
        table.CustumSerializ_Write(config, version);
        table.CustumSerializ_Write(config, "0");
        table.CustumSerializ_Write(config, 0);
        return config.ToArray();
    }

    /// <summary>Returns the bundles of the last packing by name; none if they aren't known.</summary>
    private Dictionary<string, PackedBundle> ReadLastBundles()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, PackedBundle>>(File.ReadAllBytes(Path.Combine(_output, "packed.json")))!;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    private void CopyFolder(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(_content, folder), "*", SearchOption.AllDirectories))
        {
            WriteIfChanged(Path.Combine(_output, Path.GetRelativePath(_content, file)), File.ReadAllBytes(file));
        }
    }

    /// <summary>Writes the texts of the account SDK in traditional Chinese, converted from the simplified ones.</summary>
    private void WriteTraditionalTexts()
    {
        var folder = Path.Combine("resources", "VantorSDK", "i18n");
        var converter = new TraditionalChinese(File.ReadAllText(Path.Combine(_content, "texts", "Traditional.txt")));
        var texts = converter.Convert(File.ReadAllText(Path.Combine(_content, folder, "zh-Hans", "strings.json")));
        WriteIfChanged(Path.Combine(_output, folder, "zh-Hant", "strings.json"), Encoding.UTF8.GetBytes(texts));
    }

    private static void WriteIfChanged(string path, byte[] content)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
        {
            SafeFile.Write(path, content);
        }
    }
}
