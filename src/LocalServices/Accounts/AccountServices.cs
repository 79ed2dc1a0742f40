using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>
/// The web services for accounts: the gateway for signed requests, the configuration, the game's statistics, and the pages that open in a browser.
/// </summary>
public sealed class AccountServices : IDisposable
{
    /// <summary>Secret part of the address for the configuration and <see cref="AppStoreLookup"/>, so that no website can use them.</summary>
    private readonly string _secretPath = RandomNumberGenerator.GetHexString(32, lowercase: true);

    private readonly string _gameKey;
    private readonly ServiceClock _clock;
    private readonly AccountBook _accounts;
    private readonly Gateway _gateway;
    private readonly PagesServer _pages;
    private readonly ReportService _reports;
    private readonly DeviceService _devices;
    private readonly EventStreams _streams = new();
    private readonly ConfigurationService _configuration;
    private readonly AppStoreLookup _appStoreLookup;
    private readonly WebServer _services;
    private readonly ITimer _timer;

    /// <param name="folder">The folder in which the servers keep their data.</param>
    /// <param name="players">Returns the ids of all players of these servers, the most recently saved first.</param>
    internal AccountServices(string folder, string gameKey, ServerClock clock, Func<IEnumerable<ulong>> players, PlayerStore store, Action<string> log)
    {
        _gameKey = gameKey;
        _clock = new ServiceClock(clock);
        _accounts = new AccountBook(store, _clock, players);
        _gateway = new Gateway(gameKey, _clock, log);
        _pages = new PagesServer(_accounts, folder, log);
        _reports = new ReportService(_gateway, store);
        // The gateway keeps the next two services, which register their requests there.
        _ = new MemberService(_gateway, _accounts, gameKey);
        _ = new PolicyService(_gateway, _accounts, _pages);
        _devices = new DeviceService(_gateway, _accounts);
        _configuration = new ConfigurationService(Path.Combine(folder, "configuration.json"), WriteMeta, _pages, _clock, gameKey, log);
        _appStoreLookup = new AppStoreLookup(_pages, gameKey, log);
        _services = new WebServer(Answer, log);
        _timer = clock.Every(TimeSpan.FromSeconds(1), _accounts.SavePending);
    }

    /// <summary>Addresses and keys of these services, as settings for the game's build.</summary>
    public IReadOnlyDictionary<string, string> Settings => new Dictionary<string, string>
    {
        ["AccountServer"] = _services.Address, // the gateway: prefix of paths like "/ums/member/guest"
        ["ConfigServer"] = $"{_services.Address}/{_secretPath}", // prefix of "/appconf/..." and "/appdist/..."
        ["PagesServer"] = _pages.Web.Address, // prefix of "/game/forum/..." and "/game/service/..."
        ["EventServer"] = _services.Address + EventStreams.Path, // prefix of "/region/stream", to which the game sends events
        ["EventKey"] = _streams.DefaultAccess, // for the stream that is used before the configuration is loaded: "key's name;key;region;stream"
        ["ReportKey"] = _reports.Key, // signs reports of incidents
        ["GameKey"] = _gameKey, // signs all requests to the gateway
    };

    /// <summary>The latest events, as the game has sent them.</summary>
    public IReadOnlyList<string> Events => _streams.Records;

    /// <summary>Callback that returns the fault to simulate in the answer to a path. For tests.</summary>
    public Func<string, WebFault>? SimulatedFault
    {
        get => _services.SimulatedFault;
        set => _services.SimulatedFault = value;
    }

    /// <summary>Seconds by which the services' clock is ahead of the server clock. For tests.</summary>
    public long ClockError
    {
        get => _clock.Error;
        set => _clock.Error = value;
    }

    /// <summary>Whether the gateway refuses requests that were signed more than five minutes before or after its own time.</summary>
    public bool ChecksDates
    {
        get => _gateway.ChecksDates;
        set => _gateway.ChecksDates = value;
    }

    /// <summary>The answer to requests for a player's real name. By default, it says that the name isn't verified. For tests.</summary>
    public JsonNode RealName
    {
        get => _devices.RealName;
        set => _devices.RealName = value;
    }

    /// <summary>Whether a user can log in with this access key. As long as there are no accounts, any user can log in without a key.</summary>
    public bool CanLogIn(ulong user, string key) => _accounts.Find(user) is { } account
        ? _accounts.HasKey(account, key) && !_accounts.IsBanned(account)
        : _accounts.IsEmpty && user != 0;

    public bool IsBanned(ulong user) => _accounts.Find(user) is { } account && _accounts.IsBanned(account);

    /// <summary>Whether a passport (a name that works on several devices) is linked to the player's account; null if there is no account.</summary>
    public bool? IsBound(ulong user) => _accounts.Find(user) is { } account ? account.Passport != "" : null;

    /// <summary>Expires the player's access key, so that the player has to sign in again. Returns false if there is no account.</summary>
    public bool Expire(ulong user) => Change(user, account => account.KeyExpires = 0);

    /// <summary>Bans a player for some seconds. Returns false if there is no account.</summary>
    public bool Ban(ulong user, int seconds) => Change(user, account => (account.BannedSince, account.BannedUntil) = (_clock.Seconds, _clock.Seconds + seconds));

    public void Dispose()
    {
        _timer.Dispose();
        _services.Dispose();
        _pages.Dispose();
    }

    /// <summary>Changes and saves an account. Returns false if there is none.</summary>
    private bool Change(ulong user, Action<Account> change) => _accounts.Find(user) is { } account && _accounts.Change(() =>
    {
        change(account);
        return true;
    });

    private WebAnswer Answer(WebCall call)
    {
        if (call.Path.StartsWith($"{EventStreams.Path}/", StringComparison.Ordinal))
        {
            return _streams.Answer(call);
        }
        var secretPrefix = $"/{_secretPath}";
        if (!call.Path.StartsWith($"{secretPrefix}/", StringComparison.Ordinal))
        {
            return _gateway.Answer(call);
        }
        var path = call.Path[secretPrefix.Length..];
        return path.StartsWith("/appdist/", StringComparison.Ordinal) ? _appStoreLookup.Answer(call, path) : _configuration.Answer(call, path);
    }

    /// <summary>Creates the part of the configuration that tells the SDK where the gateway is, and how events are collected.</summary>
    private JsonObject WriteMeta() => new()
    {
        ["apis"] = new JsonObject
        {
            // Each server is a list of three values: the protocol (0 is http), the host, and a 0 without a meaning.
            ["v1"] = new JsonObject { ["prefixes"] = new JsonArray(new JsonArray(0, new Uri(_services.Address).Authority, 0)), ["mode"] = "general" },
            ["updated_at"] = "1",
        },
        ["flags"] = new JsonObject { ["game"] = 0, ["sdk"] = 0 },
        ["ec"] = new JsonObject // the collection of events
        {
            ["v1"] = new JsonObject
            {
                ["streams"] = new JsonArray([.. _streams.Access.Select(static part => JsonValue.Create(part))]),
                ["global"] = new JsonObject { ["edges"] = new JsonArray(100, 1, 30) }, // events are sent after 100 of them, one megabyte, or 30 minutes
            },
        },
    };
}
