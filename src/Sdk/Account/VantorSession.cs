using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The session of a signed-in player: the account and its access key.</summary>
public sealed partial class VantorSession
{
    /// <summary>The session of the current player; null until one is loaded or created. It may be empty or expired, see <see cref="IsSessionError"/>.</summary>
    public static VantorSession? currentSession
    {
        get => Shared.Of<SessionStore>().Current;
        private set => Shared.Of<SessionStore>().Current = value;
    }

    public VantorLoginType LoginType { get; private init; }

    /// <summary>Id of the player's account.</summary>
    public string VantorID { get; private init; } = "";

    /// <summary>Identifies the player to the account services and the game's login server. Never logged, and only stored encrypted.</summary>
    public string AccessKey { get; private init; } = "";

    /// <summary>When the access key expires, in seconds since 1970.</summary>
    public long AccessKeyExpirationTime { get; private set; }

    /// <summary>Whether the session was created by a login. False for the empty session that is used if the device has no saved one.</summary>
    public bool IsHasBind { get; private init; }

    /// <summary>The player's id in the third-party account that was used to sign in; empty if the service hasn't sent one.</summary>
    public string ThirdPlatformId { get; private init; } = "";

    /// <summary>Whether the session has an access key. The key may have expired.</summary>
    public bool IsValid => LoginType != VantorLoginType.None && AccessKey != "";

    /// <summary>Whether the access key has expired: <see cref="AccessKeyExpirationTime"/> has passed.</summary>
    public bool IsSessionExpired => DateTimeHelper.GetNowTimeStamp() > AccessKeyExpirationTime;

    /// <summary>Whether the session can't be continued: it has no access key, or <see cref="AccessKeyExpirationTime"/> has been reached.</summary>
    public bool IsSessionError => !IsValid || DateTimeHelper.GetNowTimeStamp() >= AccessKeyExpirationTime;

    private bool IsCurrent => currentSession == this;

    /// <summary>Creates a session from the answer to a login, and makes it the current one.</summary>
    /// <param name="answer">Answer of the account service.</param>
    /// <exception cref="Exception">The answer is incomplete.</exception>
    internal static VantorSession CreateFromJsonObjectAndUpdateCurrentSession(JsonObject answer)
    {
        ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>().ClearAccountInfo();
        var data = answer["data"]!;
        var token = data["token_info"]!;
        return QuickCreate(
            VantorLoginTypeHelper.GetLoginType((string)token["type"]!), data["vantorid"]!.ToString(), data["access_token"]!.ToString(), (long)token["lifecycle"]!, (string?)token["key"] ?? "");
    }

    /// <summary>Creates a session, makes it the current one, and saves it.</summary>
    /// <param name="lifecycle">Lifetime of the access key, in seconds.</param>
    public static VantorSession QuickCreate(VantorLoginType type, string account, string accessKey, long lifecycle, string thirdPlatformId)
    {
        currentSession = new()
        {
            LoginType = type,
            VantorID = account,
            AccessKey = accessKey,
            AccessKeyExpirationTime = DateTimeHelper.GetNowTimeStamp() + lifecycle,
            IsHasBind = true,
            ThirdPlatformId = thirdPlatformId,
        };
        currentSession.WriteSession(_currentSuffix); // saves the session as the current one of this device
        currentSession.DumpToLogCat();
        return currentSession;
    }

    /// <summary>Logs the session without its secrets, and without the player's id in a third-party account.</summary>
    public void DumpToLogCat() => UniformLogger.Info(
        nameof(VantorSession), $"loginType:{VantorLoginTypeHelper.GetLoginTypeName(LoginType)} vantorId:{VantorID} hasBind:{IsHasBind} timeToVerify:{AccessKeyExpirationTime}");
}
