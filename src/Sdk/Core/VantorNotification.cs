namespace Vantor.SDK;

/// <summary>A message between parts of the SDK. The type of its object depends on its name.</summary>
/// <param name="UserInfo">Further data from the sender; null for the notifications below.</param>
public sealed record VantorNotification(string Name, object? Object, object? UserInfo = null)
{
    /// <summary>The main app configuration was loaded. The object is a <see cref="PrimaryAppConfigLoadedEvent"/>.</summary>
    public const string AppConfigLoaded = "PRIMARY_APPCONF_DID_LOADED";
    /// <summary>The player has signed in. The object is the <see cref="VantorSession"/>.</summary>
    public const string LoggedIn = "LOGINED";
    /// <summary>The login has found that the saved session has expired. The object is the <see cref="VantorSession"/>.</summary>
    public const string SessionExpired = "SESSION_EXPIRED";
    /// <summary>The service has refused the current session. The object is the <see cref="VantorSession"/>.</summary>
    public const string SessionInvalidated = "SESSION_INVALIDED";
    /// <summary>The service has refused a login, because the account is banned. The object is the current <see cref="VantorSession"/>, or null.</summary>
    public const string AccountBanned = "ACCOUNT_NOT_ALLOW_OPERATION";
    /// <summary>The game continues with another game id. The object is the new id.</summary>
    public const string GameIdChanged = "GAMEID_CHANGED";
}
