using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>
/// All accounts, each change kept before anyone hears of it. Whoever makes an account twice, since an answer was lost, gets the
/// same one.
/// </summary>
/// <param name="players">Who has played here, the last one first.</param>
internal sealed class AccountBook(PlayerStore store, ServiceClock clock, Func<IEnumerable<ulong>> players)
{
    public const int KeyLifetime = 30 * (int)ServerClock.SecondsADay;

    private const string _name = "accounts";
    private const ulong _firstId = 100_001;

    private readonly Book _book = store.Load<Book>(_name, static book => book.Secret != "" && book.Accounts.TrueForAll(static account => account.Id != 0)) ?? new Book { Secret = RandomNumberGenerator.GetHexString(64) };

    /// <summary>The account that a device plays without a password, or null.</summary>
    public Account? OfDevice(string device)
    {
        var hash = Hash(device);
        lock (store)
        {
            return _book.Accounts.Find(account => account.Device == hash);
        }
    }

    public Account? OfPassport(string name)
    {
        lock (store)
        {
            return _book.Accounts.Find(account => account.Passport == name);
        }
    }

    public Account? Find(ulong id)
    {
        lock (store)
        {
            return _book.Accounts.Find(account => account.Id == id);
        }
    }

    /// <exception cref="RefusedException">Nobody has this access key, it has expired, or whoever has it may not play.</exception>
    public Account OfKey(string key)
    {
        lock (store)
        {
            var account = _book.Accounts.Find(account => HasKey(account, key)) ?? throw new RefusedException(AccountRefusal.KeyInvalid);
            return IsBanned(account) ? throw new RefusedException(AccountRefusal.Banned) : account;
        }
    }

    /// <summary>Whether a key is the account's own, and still good.</summary>
    public bool HasKey(Account account, string key) => clock.Seconds < account.KeyExpires && IsSame(KeyOf(account), key);

    public bool IsBanned(Account account) => account.BannedSince <= clock.Seconds && clock.Seconds < account.BannedUntil;

    /// <summary>The account that was last played on a device, or null.</summary>
    public Account? LastOn(string device)
    {
        lock (store)
        {
            return _book.LastOn.TryGetValue(Hash(device), out var id) ? Find(id) : null;
        }
    }

    /// <summary>
    /// The device's account. All who play here sit at the same machine, so an unknown device is one that has lost its id, or has
    /// played before there were accounts: it takes over the island that was played last without a passport.
    /// </summary>
    public Account MakeForDevice(string device) => ChangeAtOnce(() =>
    {
        var account = OfDevice(device);
        if (account == null)
        {
            var island = players().FirstOrDefault(user => Find(user) is not { Device: "" });
            account = Find(island);
            if (account == null)
            {
                _book.Accounts.Add(account = new Account { Id = island != 0 ? island : NewId() });
            }
            account.Device = Hash(device);
        }
        return account;
    });

    /// <summary>The account of a passport, made if it has none.</summary>
    public Account MakeForPassport(string name) => Change(() =>
    {
        var account = OfPassport(name);
        if (account == null)
        {
            _book.Accounts.Add(account = new Account { Id = NewId(), Passport = name });
        }
        return account;
    });

    /// <summary>Signs somebody in on a device: his access key is good for its full time from now on.</summary>
    /// <returns>The key, the same as before while that is good: others may still be using it.</returns>
    public string LogIn(Account account, string device) => ChangeAtOnce(() =>
    {
        if (IsBanned(account))
        {
            throw new RefusedException(AccountRefusal.Banned);
        }
        account.Keys += clock.Seconds < account.KeyExpires ? 0 : 1;
        account.KeyExpires = clock.Seconds + KeyLifetime;
        _book.LastOn[Hash(device)] = account.Id;
        return KeyOf(account);
    });

    /// <summary>Changes accounts and keeps them. On a full disk it waits for room, a little less long than the game waits for an answer.</summary>
    /// <exception cref="IOException">There was none. Whoever asks again finds it done once there is.</exception>
    public T Change<T>(Func<T> deed)
    {
        lock (store)
        {
            var result = deed();
            store.Keep(_name, _book);
            for (var seconds = 25; !store.Commit(); seconds--)
            {
                store.AskForRoom(isAgain: seconds == 25);
                if (seconds == 0)
                {
                    throw new IOException("accounts can't be kept");
                }
                Monitor.Wait(store, 1000); // others go on meanwhile
            }
            return result;
        }
    }

    /// <summary>Writes what a full disk hasn't taken.</summary>
    public void CatchUp()
    {
        lock (store)
        {
            store.Commit();
        }
    }

    /// <summary>Signing in doesn't wait for the disk: what it changes can be done again. The game server waits then, and tells why.</summary>
    private T ChangeAtOnce<T>(Func<T> deed)
    {
        lock (store)
        {
            var result = deed();
            store.Keep(_name, _book);
            store.Commit();
            return result;
        }
    }

    /// <summary>A token with which a web page knows the player, and until when it is good. Who asks again soon gets the same.</summary>
    public (string Token, long Expires) WebTokenOf(Account account)
    {
        var expires = LastWebDay * ServerClock.SecondsADay;
        return (Compute($"web {account.Id} {expires}"), expires);
    }

    /// <summary>Null for tokens that aren't good. The game uses them a little longer than they are said to be.</summary>
    public Account? OfWebToken(string token)
    {
        const int respite = 300;
        lock (store)
        {
            for (var day = ((clock.Seconds - respite) / ServerClock.SecondsADay) + 1; day <= LastWebDay; day++)
            {
                if (_book.Accounts.Find(account => IsSame(Compute($"web {account.Id} {day * ServerClock.SecondsADay}"), token)) is { } account)
                {
                    return account;
                }
            }
            return null;
        }
    }

    /// <summary>A device's id opens its account, so it is kept like a password.</summary>
    public static string Hash(string device) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(device)))[..32];

    private long LastWebDay => (clock.Seconds / ServerClock.SecondsADay) + 2;

    private string KeyOf(Account account) => Compute($"key {account.Id} {account.Keys}");

    private string Compute(string what) => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(_book.Secret), Encoding.ASCII.GetBytes(what)))[..32];

    private static bool IsSame(string secret, string said) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(said));

    private ulong NewId()
    {
        var taken = _book.Accounts.Select(static account => account.Id).Concat(players()).ToHashSet();
        var id = _firstId;
        while (taken.Contains(id))
        {
            id++;
        }
        return id;
    }

    private sealed class Book
    {
        public string Secret { get; init; } = "";

        public List<Account> Accounts { get; init; } = [];

        /// <summary>Which account each device, by its hash, has last signed in to.</summary>
        public Dictionary<string, ulong> LastOn { get; init; } = [];
    }
}
