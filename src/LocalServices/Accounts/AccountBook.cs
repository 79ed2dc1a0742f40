using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>All accounts. Unless the disk is full, changes are saved before the client gets an answer.</summary>
/// <param name="players">Returns the ids of all players of these servers, the most recently saved first.</param>
internal sealed class AccountBook(PlayerStore store, ServiceClock clock, Func<IEnumerable<ulong>> players)
{
    /// <summary>Seconds for which an access key is valid.</summary>
    public const int KeyLifetime = 30 * (int)ServerClock.SecondsADay;

    private const string _file = "accounts";
    private const ulong _firstId = 100_001;

    private readonly SavedAccounts _saved = store.Load<SavedAccounts>(_file, IsComplete) ?? new SavedAccounts { Secret = RandomNumberGenerator.GetHexString(64) };

    public bool IsEmpty
    {
        get
        {
            lock (store)
            {
                return _saved.Accounts.Count == 0;
            }
        }
    }

    /// <summary>Returns the account to which a device signs in as a guest, or null.</summary>
    public Account? FindForDevice(string device)
    {
        var hash = Hash(device);
        lock (store)
        {
            return _saved.Accounts.Find(account => account.Device == hash);
        }
    }

    /// <summary>Returns the account to which a passport is linked, or null.</summary>
    public Account? OfPassport(string name)
    {
        lock (store)
        {
            return _saved.Accounts.Find(account => account.Passport == name);
        }
    }

    public Account? Find(ulong id)
    {
        lock (store)
        {
            return _saved.Accounts.Find(account => account.Id == id);
        }
    }

    /// <summary>Returns the account to which an access key belongs.</summary>
    /// <exception cref="RefusedException">The access key is unknown or has expired, or the account is banned.</exception>
    public Account OfKey(string key)
    {
        lock (store)
        {
            var account = _saved.Accounts.Find(account => HasKey(account, key)) ?? throw new RefusedException(AccountRefusal.KeyInvalid);
            return IsBanned(account) ? throw new RefusedException(AccountRefusal.Banned) : account;
        }
    }

    /// <summary>Whether an access key belongs to the account and hasn't expired.</summary>
    public bool HasKey(Account account, string key) => clock.Seconds < account.KeyExpires && IsSame(KeyOf(account), key);

    public bool IsBanned(Account account) => account.BannedSince <= clock.Seconds && clock.Seconds < account.BannedUntil;

    /// <summary>Returns the account that was last played on a device, or null.</summary>
    public Account? FindLastPlayedOn(string device)
    {
        lock (store)
        {
            return _saved.LastOn.TryGetValue(Hash(device), out var id) ? Find(id) : null;
        }
    }

    /// <summary>
    /// Returns the device's account, or creates one. An unknown device gets the account that was played last, not counting accounts that only have a
    /// passport. Players therefore keep their island if the device has lost its id.
    /// </summary>
    public Account GetOrCreateForDevice(string device) => ChangeWithoutWaiting(() =>
    {
        var account = FindForDevice(device);
        if (account == null)
        {
            var lastPlayer = players().FirstOrDefault(player => !HasOnlyPassport(player)); // 0 if there is none
            account = Find(lastPlayer);
            if (account == null)
            {
                // If the last player has no account yet, the new account gets this player's id and island.
                _saved.Accounts.Add(account = new Account { Id = lastPlayer != 0 ? lastPlayer : NewId() });
            }
            account.Device = Hash(device);
        }
        return account;

        bool HasOnlyPassport(ulong player) => Find(player) is { Device: "" };
    });

    /// <summary>Returns the account of a passport, or creates one.</summary>
    public Account GetOrCreateForPassport(string name) => Change(() =>
    {
        var account = OfPassport(name);
        if (account == null)
        {
            _saved.Accounts.Add(account = new Account { Id = NewId(), Passport = name });
        }
        return account;
    });

    /// <summary>
    /// Signs the player in on a device, and returns the access key. The key only changes after it has expired, because an earlier session may still use
    /// it.
    /// </summary>
    public string LogIn(Account account, string device) => ChangeWithoutWaiting(() =>
    {
        if (IsBanned(account))
        {
            throw new RefusedException(AccountRefusal.Banned);
        }
        var isKeyValid = clock.Seconds < account.KeyExpires;
        account.KeyCount += isKeyValid ? 0 : 1; // the key is computed from this number, so a new number gives a new key
        account.KeyExpires = clock.Seconds + KeyLifetime;
        _saved.LastOn[Hash(device)] = account.Id;
        return KeyOf(account);
    });

    /// <summary>Changes accounts and saves them. If the disk is full, waits up to half a minute for free space.</summary>
    /// <exception cref="IOException">There was no free space in time. The change is saved later, so that a repeated request succeeds.</exception>
    public T Change<T>(Func<T> change)
    {
        lock (store)
        {
            var result = change();
            store.Save(_file, _saved);
            const int maxSeconds = 25; // the game waits a little longer for an answer
            for (var second = 0; !store.Commit(); second++)
            {
                store.ReportFullDisk(evenIfReported: second == 0);
                if (second == maxSeconds)
                {
                    throw new IOException("the accounts can't be saved: the disk is full");
                }
                Monitor.Wait(store, 1000); // releases the lock for other requests
            }
            return result;
        }
    }

    /// <summary>Saves the changes that didn't fit on a full disk.</summary>
    public void SavePending()
    {
        lock (store)
        {
            store.Commit();
        }
    }

    /// <summary>
    /// Changes accounts for a sign-in. If the disk is full, saves the changes later. If the changes are lost, the player can sign in again.
    /// </summary>
    private T ChangeWithoutWaiting<T>(Func<T> change)
    {
        lock (store)
        {
            var result = change();
            store.Save(_file, _saved);
            store.Commit();
            return result;
        }
    }

    /// <summary>Returns a token that identifies the player to web pages, and when it expires.</summary>
    public (string Token, long Expires) WebTokenOf(Account account)
    {
        var expires = ExpiryDay * ServerClock.SecondsADay;
        return (DeriveSecret($"web {account.Id} {expires}"), expires);
    }

    /// <summary>
    /// Returns the account of a web token, or null if it isn't valid. Tokens are accepted some minutes longer than announced, because the game may still
    /// use them.
    /// </summary>
    public Account? OfWebToken(string token)
    {
        const int toleranceSeconds = 300;
        lock (store)
        {
            var firstExpiryDay = ServerClock.DayOf(clock.Seconds - toleranceSeconds) + 1; // tokens with an earlier expiry day aren't valid any more
            for (var day = firstExpiryDay; day <= ExpiryDay; day++)
            {
                if (_saved.Accounts.Find(account => IsSame(DeriveSecret($"web {account.Id} {day * ServerClock.SecondsADay}"), token)) is { } account)
                {
                    return account;
                }
            }
            return null;
        }
    }

    /// <summary>Returns the hash under which a device is saved. The device's id is enough to sign in, so it is protected like a password.</summary>
    public static string Hash(string device) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(device)))[..32];

    /// <summary>The day after tomorrow, in days since 1970. Web tokens that are issued today expire when this day begins.</summary>
    private long ExpiryDay => ServerClock.DayOf(clock.Seconds) + 2;

    private string KeyOf(Account account) => DeriveSecret($"key {account.Id} {account.KeyCount}");

    private string DeriveSecret(string purpose) => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(_saved.Secret), Encoding.ASCII.GetBytes(purpose)))[..32];

    private static bool IsSame(string secret, string received) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(received));

    private static bool IsComplete(SavedAccounts saved) => saved.Secret != "" && saved.Accounts.TrueForAll(static account => account.Id != 0);

    /// <summary>Returns the lowest free id. Ids of players who have no account yet aren't free.</summary>
    private ulong NewId()
    {
        var taken = _saved.Accounts.Select(static account => account.Id).Concat(players()).ToHashSet();
        var id = _firstId;
        while (taken.Contains(id))
        {
            id++;
        }
        return id;
    }

    internal sealed class SavedAccounts
    {
        /// <summary>Secret from which all access keys and web tokens are computed.</summary>
        public string Secret { get; set; } = "";

        public List<Account> Accounts { get; set; } = [];

        /// <summary>The account that was last signed in on each device, by the device's hash.</summary>
        public Dictionary<string, ulong> LastOn { get; set; } = [];
    }
}
