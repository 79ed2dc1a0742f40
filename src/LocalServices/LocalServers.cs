using System.Security.Cryptography;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>The servers that the game starts on its own device when its settings name no others.</summary>
public sealed class LocalServers : IDisposable
{
    /// <summary>Name of the file that locks the folder.</summary>
    internal const string LockFile = "in-use";

    /// <summary>Subfolder with the accounts. It also contains the secret from which all access keys are computed.</summary>
    internal const string AccountsFolder = "accounts";

    private readonly FileStream _folderLock;
    private readonly PlayerStore _players;

    /// <summary>Saves the accounts, players' opinions about the game, and reports of incidents.</summary>
    private readonly PlayerStore _accounts;
    private readonly Listener _login;
    private readonly Listener _game;
    private readonly BundleServer _bundles;

    /// <summary>The local store, which takes orders for purchases like an app store.</summary>
    private readonly LocalStore _store;
    private readonly SurveyServer _survey;

    /// <summary>Saves reports of battles, and serves them to clients.</summary>
    private readonly ReportStore _reports;

    /// <param name="folder">Where players are saved. Its subfolder "bundles" can contain assets that are newer than the program's own.</param>
    /// <exception cref="FolderInUseException">Other servers use this folder.</exception>
    public LocalServers(string folder, LocalServerOptions? options = null)
    {
        options ??= new();
        var log = options.Log; // for warnings and errors; options.LogInfo is for all other messages to developers
        _folderLock = LockFolder(folder);
        // If a newer version of the game has used the folder, this makes a backup, because this version could lose some data.
        var backup = options.Version == null ? null : FolderVersion.Update(folder, options.Version);
        _players = new PlayerStore(folder, log);
        if (backup != null)
        {
            const int copiedText = 698007;
            log($"A newer version of the game has used {folder}. It was copied to {backup}.");
            _players.ReportProblem(copiedText);
        }
        _bundles = new BundleServer(Path.Combine(folder, "bundles"), log, options.LogInfo);
        BundleAddress = Directory.Exists(Path.Combine(folder, "bundles")) ? _bundles.Address : "";
        // The saved state of the clock keeps it from going back.
        var clock = new ServerClock(options.Clock ?? TimeProvider.System, _players.Load<ClockState>(GameServer.ClockFile));
        _accounts = new PlayerStore(Path.Combine(folder, AccountsFolder), log);
        Accounts = new AccountServices(folder, options.GameKey ?? RandomNumberGenerator.GetHexString(32, lowercase: true), clock, () => _players.Players, _accounts, log);
        var tickets = new Tickets(); // issued by the login server, and accepted by the game server
        _reports = new ReportStore(Path.Combine(folder, "reports"), log);
        // The folders with assets. The design tables are read from the first one that has them.
        string?[] assets = [options.Downloads, Path.Combine(Folders.Shipped, "bundles"), Path.Combine(folder, "bundles")];
        var tables = new DesignTables([.. assets.OfType<string>()], log) { SuspectFolder = options.AreDownloadsSuspect ? options.Downloads : null };
        // Only tests set options.Clock. Simulated players then do nothing on their own.
        Game = new GameServer(tickets, _players, tables, clock, _reports, Accounts, log) { AreSimulatedPlayersActive = options.Clock == null, LogInfo = options.LogInfo };
        _store = new LocalStore(Game, log, options.LogInfo);
        _survey = new SurveyServer(() => Game.PlayerLanguage, log, options.LogInfo);
        _game = new Listener("game server", Game.Serve, log);
        _login = new Listener("login server", new LoginServer(tickets, _game.Port, options.CanLogIn ?? Accounts.CanLogIn, Accounts.IsBanned).Serve, log);
    }

    /// <summary>
    /// Raised when the player must be told about a problem at once. The argument is the number of its text. Can be raised on any thread.
    /// </summary>
    public event Action<int> ProblemFound
    {
        add
        {
            _players.ProblemFound += value;
            _accounts.ProblemFound += value;
        }
        remove
        {
            _players.ProblemFound -= value;
            _accounts.ProblemFound -= value;
        }
    }

    /// <summary>Ids of all players of these servers, the most recently saved first.</summary>
    public IEnumerable<ulong> Players => _players.Players;

    public string LoginAddress => "127.0.0.1";

    public int LoginPort => _login.Port;

    /// <summary>Address of assets that are newer than the program's own; empty if there are none.</summary>
    public string BundleAddress { get; }

    /// <summary>Address of the local store, where purchases are free.</summary>
    public string StoreAddress => _store.Address;

    /// <summary>The web page of the survey.</summary>
    public string SurveyAddress => _survey.Address;

    /// <summary>Address from which the reports of battles are loaded, to watch them again.</summary>
    public string ReportAddress => _reports.Address;

    public GameServer Game { get; }

    public AccountServices Accounts { get; }

    /// <summary>Prepares the code for saved players in the background, so that the servers start faster and the first player logs in faster.</summary>
    public static void PrepareLogin() => Task.Run(PlayerStore.PrepareCode);

    /// <summary>Whether a client is connected and no messages are pending.</summary>
    /// <param name="sent">Number of bytes that the client has sent.</param>
    /// <param name="received">Number of bytes that the client has received.</param>
    public bool IsQuiet(int clientPort, long sent, long received) => _login.IsQuiet(clientPort, sent, received) || _game.IsQuiet(clientPort, sent, received);

    public void Dispose()
    {
        _login.Dispose();
        _game.Dispose();
        _bundles.Dispose();
        _store.Dispose();
        _survey.Dispose();
        _reports.Dispose();
        Accounts.Dispose();
        Game.Dispose();
        _folderLock.Dispose();
    }

    /// <summary>Locks the folder: two servers that save the same players would undo each other's changes.</summary>
    private static FileStream LockFolder(string folder)
    {
        var file = Path.Combine(folder, LockFile);
        Directory.CreateDirectory(folder);
        SafeFile.MoveFolderAside(file); // in case a folder has the lock file's name
        try
        {
            return Folders.OpenToWrite(file, FileMode.OpenOrCreate, FileShare.None);
        }
        catch (IOException error) when (File.Exists(file) && !SafeFile.IsDiskFullOrReadOnly(error))
        {
            throw new FolderInUseException(folder, error);
        }
    }
}
