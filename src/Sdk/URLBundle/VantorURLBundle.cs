namespace Vantor.SDK;

/// <summary>The addresses of forum and help desk. They contain a token that signs the player in: open them with <see cref="PrivateLink"/>.</summary>
public sealed class VantorURLBundle : AbstractBaseModule
{
    /// <summary>Error code: there is no token, so the page can't sign the player in.</summary>
    public const string ERROR_FOR_GET_SSOTOKEN = "370101";

    /// <summary>Address of the website for the region or brand (<see cref="Family"/>). Empty if there is no website.</summary>
    public string Domain { get; } = FindDomain();

    /// <summary>Returns the address of the forum. After an error it is still valid, but the forum can't sign the player in.</summary>
    public Task<(VantorError Error, string Address)> ForumURL()
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        return WithToken(token => $"{Domain}/game/forum/{Configuration.GameId}?sso_token={token}&uid={account}");
    }

    /// <summary>Returns the address of the help desk. After an error it is still valid, but the help desk can't sign the player in.</summary>
    public Task<(VantorError Error, string Address)> ServiceURL() => WithToken(token =>
        $"{Domain}/game/service/{Configuration.GameId}?mobile=1&login=1&sso_token={token}&dev_ver={URLEncodeHelper.EscapeURL(DeviceInfoHelper.GetModel)}"
        + $"&game_ver={Configuration.Game.AppVersionName}&game_info={URLEncodeHelper.EscapeURL(GetGameInfo())}&l="); // "l" is always empty

    private static string FindDomain()
    {
        var regionalSite = (Configuration.RegionalDataCenter, Configuration.Family) switch
        {
            (IDC.TW, Family.Corvale) => Configuration.Game.GetWebsite(nameof(Family.Corvale)),
            (IDC.TW or IDC.SG or IDC.EU, _) => Configuration.Game.GetWebsite($"{Configuration.RegionalDataCenter}"),
            _ => "",
        };
        return regionalSite != "" ? regionalSite : Configuration.Game.GetWebsite("");
    }

    /// <summary>Creates the address with a token. The token is empty if no player is signed in, or if others could read it on its way to the server.</summary>
    private async Task<(VantorError Error, string Address)> WithToken(Func<string, string> page)
    {
        if (VantorSession.currentSession is not { } session || !ServiceAddress.IsSafe(Domain))
        {
            return (new(ERROR_FOR_GET_SSOTOKEN, ErrorSituation.FailedRequest), page(""));
        }
        var (error, token) = await session.RequestSSOTokenForWeb("VantorSDK_URL_BUNDLE");
        return (error.IsNone ? error : new(ERROR_FOR_GET_SSOTOKEN, ErrorSituation.FailedRequest, error), page(token));
    }

    /// <summary>Returns the information about game and device that the help desk needs.</summary>
    private static string GetGameInfo() =>
        $"version:{Configuration.Game.AppVersionName}#{Configuration.Game.AppVersionCode};"
        + $"device:{DeviceInfoHelper.GetManufacturer},{DeviceInfoHelper.GetModel},{DeviceInfoHelper.GetDeviceDisplay};"
        + $"os:{DeviceInfoHelper.GetPlatform.ToLowerInvariant()},{DeviceInfoHelper.GetOsVersionName};network:{DeviceInfoHelper.GetNetworkState},";
}
