namespace Vantor.SDK;

/// <summary>A message between parts of the SDK. The type of its object depends on its name.</summary>
public sealed record VantorNotification(string Name, object? Object, object? UserInfo = null)
{
    public const string AppConfigLoaded = "PRIMARY_APPCONF_DID_LOADED";
    public const string LoggedIn = "LOGINED";
    public const string SessionExpired = "SESSION_EXPIRED";
    public const string SessionInvalidated = "SESSION_INVALIDED";
    public const string AccountBanned = "ACCOUNT_NOT_ALLOW_OPERATION";
    public const string GameIdChanged = "GAMEID_CHANGED";
}
