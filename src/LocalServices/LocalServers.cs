using System.Security.Cryptography;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// The maker's servers, small enough for one machine and one player: the game starts them by itself when it has no server
/// to go to. They listen on the loopback address, at ports that are free.
/// </summary>
public sealed class LocalServers : IDisposable
{
    private readonly FileStream _owned;
    private readonly PlayerStore _players;
    private readonly PlayerStore _accounts;
    private readonly Listener _login;
    private readonly Listener _game;
    private readonly BundleServer _bundles;
    private readonly PracticeStore _store;
    private readonly SurveyServer _survey;
    private readonly ReportStore _reports;

    /// <param name="folder">Where the players are kept, and in its folder "bundles" a newer set of assets if there is one.</param>
    /// <param name="log">Hears of trouble.</param>
    /// <param name="note">Hears of all else that developers may want to know.</param>
    /// <param name="downloads">Where the client keeps bundles that are newer than the program's own.</param>
    /// <param name="isLoggedIn">Whether an access key is the account's own. Without it only those need one whom the account service has given it.</param>
    /// <param name="gameKey">With it the game signs what it asks of the account services. Without it there is another one each time.</param>
    /// <exception cref="FolderInUseException">Other servers keep their players there.</exception>
    public LocalServers(string folder, Func<ulong, string, bool>? isLoggedIn = null, TimeProvider? time = null, Action<string>? log = null, string? downloads = null, string? gameKey = null, Action<string>? note = null)
    {
        log ??= _ => { };
        note ??= _ => { };
        _owned = Own(folder);
        _players = new PlayerStore(folder, log);
        _bundles = new BundleServer(Path.Combine(folder, "bundles"), log, note);
        BundleAddress = Directory.Exists(Path.Combine(folder, "bundles")) ? _bundles.Address : "";
        var clock = new ServerClock(time ?? TimeProvider.System, _players.Load<ClockMark>(GameServer.ClockFile));
        _accounts = new PlayerStore(Path.Combine(folder, "accounts"), log);
        Accounts = new AccountServices(folder, gameKey ?? RandomNumberGenerator.GetHexString(32, lowercase: true), clock, () => _players.Players, _accounts, log);
        var tickets = new Tickets();
        _reports = new ReportStore(Path.Combine(folder, "reports"), log);
        string?[] assets = [downloads, Path.Combine(Folders.Shipped, "bundles"), Path.Combine(folder, "bundles")];
        var tables = new DesignTables([.. assets.OfType<string>()], log);
        Game = new GameServer(tickets, _players, tables, clock, _reports, Accounts, log) { IsLively = time == null, Note = note };
        _store = new PracticeStore(Game, log, note);
        _survey = new SurveyServer(log, note);
        _game = new Listener("game server", Game.Serve, log);
        _login = new Listener("login server", new LoginServer(tickets, _game.Port, isLoggedIn ?? Accounts.IsLoggedIn, Accounts.IsBanned).Serve, log);
    }

    /// <summary>Something that the player should know at once, by the number of its text. Comes on any thread.</summary>
    public event Action<int> Troubled
    {
        add
        {
            _players.Troubled += value;
            _accounts.Troubled += value;
        }
        remove
        {
            _players.Troubled -= value;
            _accounts.Troubled -= value;
        }
    }

    /// <summary>All who have played here, the last one first.</summary>
    public IEnumerable<ulong> Players => _players.Players;

    public string LoginAddress => "127.0.0.1";

    public int LoginPort => _login.Port;

    /// <summary>Empty when there are no bundles to give out.</summary>
    public string BundleAddress { get; }

    /// <summary>Where purchases go that cost nothing.</summary>
    public string StoreAddress => _store.Address;

    /// <summary>The web page of the survey.</summary>
    public string SurveyAddress => _survey.Address;

    /// <summary>Where battles can be had that were fought.</summary>
    public string ReportAddress => _reports.Address;

    public GameServer Game { get; }

    public AccountServices Accounts { get; }

    /// <summary>Whether a client has nothing to wait for: the servers have answered all that it sent, and it has all that they said.</summary>
    /// <param name="port">The client's.</param>
    public bool IsQuiet(int port, long sent, long received) => _login.IsQuiet(port, sent, received) || _game.IsQuiet(port, sent, received);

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
        _owned.Dispose();
    }

    /// <summary>Two that write the same players would undo what the other one keeps.</summary>
    private static FileStream Own(string folder)
    {
        var file = Path.Combine(folder, "in-use");
        Directory.CreateDirectory(folder);
        SafeFile.MakeWay(file);
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (File.Exists(file))
        {
            throw new FolderInUseException(folder, error);
        }
    }
}
