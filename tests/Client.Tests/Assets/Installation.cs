using GameUtils;
using Vantor.ABManager;
using Vantor.LocalServices;
using Vantor.Tools;

namespace Vantor.Tests.Assets;

/// <summary>An installed game with a small set of bundles, a data folder and a bundle server. It can be started several times.</summary>
internal sealed class Installation : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;
    private readonly string _shippedBefore = Folders.Shipped;
    private readonly List<string> _log = [];
    private readonly BundleServer _server;

    public Installation()
    {
        ShippedBundles = Path.Combine(_folder, "Für Vantor%201.0 #2", "bundles"); // special characters, as in the names of downloaded folders
        Served = Path.Combine(_folder, "server");
        Data = Path.Combine(_folder, "data");
        Directory.CreateDirectory(Served);
        Directory.CreateDirectory(Data);
        Folders.Shipped = Path.GetDirectoryName(ShippedBundles)!;
        Folders.Data = Data;
        Log.Written += OnLogged;
        Log.Enabled = false; // only stops the output on the console
        BuildSettings.Set("AppVersion", "1.0.4");
        _server = new BundleServer(Served, Note);
        BuildSettings.Set("BundleServer", _server.Address);
    }

    /// <summary>The folder with the bundles that come with the program.</summary>
    public string ShippedBundles { get; }

    /// <summary>The folder from which the bundle server sends updates.</summary>
    public string Served { get; }

    /// <summary>The game's data folder, into which it downloads updates.</summary>
    public string Data { get; }

    public static AssetBundleLoader Loader => AssetBundleLoader.GetInstance();

    /// <summary>The version of the bundles in use.</summary>
    public int Version => Loader.ConfigInfo.ABVersion;

    public bool HasLogged(string text)
    {
        lock (_log)
        {
            return _log.Exists(line => line.Contains(text));
        }
    }

    /// <summary>Starts the game. If it is already running, ends it first.</summary>
    /// <param name="succeeds">Whether the start gets as far as the question about updates.</param>
    public void Start(bool succeeds = true)
    {
        Loop.Stop();
        ProcessWide.RunResets();
        Loop.Start(new Headless());
        RoutineRunner.Run(Loader.InitAssetBundleLoader());
        if (!succeeds)
        {
            StartMark.Set(); // the game removes it when it can offer updates
        }
    }

    /// <summary>Installs the update, if there is one. Returns its announced size in bytes, otherwise 0.</summary>
    public int Update()
    {
        RoutineRunner.Run(Loader.InitUpdate());
        var size = Loader.GetHotUpdateSize;
        RoutineRunner.Run(Loader.HotUpdate());
        return size;
    }

    /// <summary>Returns the text in each of the bundles; "-" for a bundle that can't be loaded.</summary>
    public string Read(params string[] bundles) =>
        string.Join(' ', bundles.Select(static name =>
        {
            var text = Loader.SyncLoadAsset<TextAsset>(name + ".vantor_ab", "text.txt");
            return text == null ? "-" : text.Text;
        }));

    /// <summary>Callback that returns the fault to simulate when the bundle server answers a request for a path.</summary>
    public Func<string, WebFault> SimulatedFault { set => _server.SimulatedFault = value; }

    public void Dispose()
    {
        _server.Dispose();
        Loop.Stop();
        ProcessWide.RunResets();
        Log.Written -= OnLogged;
        Settings.Flush();
        Folders.Shipped = _shippedBefore;
        BuildSettings.Set("BundleServer", "");
        BuildSettings.Set("BundleKey", "");
        TestWait.DeleteFolder(_folder);
    }

    private void OnLogged(LogLevel level, string message) => Note($"{level} {message}");

    private void Note(string line)
    {
        lock (_log)
        {
            _log.Add(line);
        }
    }
}
