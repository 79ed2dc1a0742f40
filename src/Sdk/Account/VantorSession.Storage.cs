namespace Vantor.SDK;

/// <content>The part that saves and loads sessions: the secrets in separate files, the rest in the settings.</content>
public partial class VantorSession
{
    private const string _prefix = "vantor.sdk.account.";

    /// <summary>Key of the time at which the current session's SSO token expires.</summary>
    private const string _tokenExpiryKey = _prefix + "ssotoken.time.to.verify";

    /// <summary>Where earlier versions stored the access key. When it is found, it is moved to the secrets.</summary>
    private const string _plainKey = "accesskey";

    /// <summary>Where earlier versions stored the access key of a linked account. It is removed when it is found.</summary>
    private const string _plainThirdKey = "third.platform.accessKey";

    // Suffixes of the keys in the settings, for the current session and for that of the first player on this device.
    private const string _currentSuffix = "";
    private const string _firstSuffix = ".on.first.logined";

    /// <summary>Loads the session of the last run and makes it the current one. If there is none, the result is a session that isn't valid.</summary>
    public static async Task<VantorSession> RestoreCacheAsCurrent()
    {
        var before = currentSession;
        var session = await ReadSession(_currentSuffix);
        if (currentSession == before) // false if the player has signed in while the session was loaded
        {
            currentSession = session;
            session.DumpToLogCat();
            if (session.IsValid) // an invalid session would overwrite secrets that can't be read at the moment
            {
                session.WriteSession(_currentSuffix); // also renews the decoy files, which hide the file with the secrets
            }
        }
        return currentSession!;
    }

    /// <summary>Loads the session of the first player on this device.</summary>
    public static Task<VantorSession> FirstLoginedSession() => ReadSession(_firstSuffix);

    /// <summary>Saves this session as that of the first player on this device.</summary>
    public void PersistFirstLoginedSession() => WriteSession(_firstSuffix);

    /// <summary>Waits until the secrets of all sessions are saved.</summary>
    public static void Flush()
    {
        foreach (var secrets in Shared.Of<SessionStore>().Secrets.Values)
        {
            secrets.Flush();
        }
    }

    /// <param name="suffix">Suffix of the keys in the settings.</param>
    private static async Task<VantorSession> ReadSession(string suffix)
    {
        var account = LocalStorage.ReadString(_prefix + "vantorid" + suffix);
        var store = Shared.Of<SessionStore>().Secrets[suffix];
        if (LocalStorage.ReadString(_prefix + _plainKey + suffix) is { Length: > 0 } plain)
        {
            store.Write(account, new(plain, null));
            LocalStorage.WriteString(_prefix + _plainKey + suffix, "");
        }
        if (LocalStorage.ReadString(_prefix + _plainThirdKey + suffix) != "")
        {
            LocalStorage.WriteString(_prefix + _plainThirdKey + suffix, "");
        }
        var secrets = await store.Read(account);
        return new()
        {
            LoginType = VantorLoginTypeHelper.GetLoginType(LocalStorage.ReadString(_prefix + "login.type" + suffix)),
            VantorID = account,
            AccessKey = secrets?.AccessKey ?? "",
            AccessKeyExpirationTime = LocalStorage.ReadLong(_prefix + "time.to.verify" + suffix),
            IsHasBind = LocalStorage.ReadBoolean(_prefix + "has.bind" + suffix),
            ThirdPlatformId = LocalStorage.ReadString(_prefix + "third.platform.id" + suffix),
            _ssoToken = secrets?.SSOTokenData ?? "",
            _ssoTokenExpirationTime = suffix == _firstSuffix ? 0 : LocalStorage.ReadLong(_tokenExpiryKey),
        };
    }

    private void WriteSession(string suffix)
    {
        LocalStorage.WriteString(_prefix + "login.type" + suffix, VantorLoginTypeHelper.GetLoginTypeName(LoginType));
        LocalStorage.WriteString(_prefix + "vantorid" + suffix, VantorID);
        LocalStorage.WriteLong(_prefix + "time.to.verify" + suffix, AccessKeyExpirationTime);
        LocalStorage.WriteBoolean(_prefix + "has.bind" + suffix, IsHasBind);
        LocalStorage.WriteString(_prefix + "third.platform.id" + suffix, ThirdPlatformId);
        if (suffix != _firstSuffix && _ssoToken != "")
        {
            LocalStorage.WriteLong(_tokenExpiryKey, _ssoTokenExpirationTime);
        }
        Shared.Of<SessionStore>().Secrets[suffix].Write(VantorID, new(AccessKey, _ssoToken == "" ? null : _ssoToken));
    }

    private sealed class SessionStore
    {
        public VantorSession? Current { get; set; }

        /// <summary>The files with the secrets of both sessions.</summary>
        public Dictionary<string, SensitiveInformationObfuscator> Secrets { get; } = new() { [_currentSuffix] = new(suffix: ""), [_firstSuffix] = new(suffix: "_XX") };
    }
}
