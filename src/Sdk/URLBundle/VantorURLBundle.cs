namespace Vantor.SDK;

/// <summary>The addresses of forum and help desk. They carry a token by which the pages know the player: open them with <see cref="PrivateLink"/>.</summary>
public sealed class VantorURLBundle : AbstractBaseModule
{
    /// <summary>The code of an error: the page won't know the player.</summary>
    public const string ERROR_FOR_GET_SSOTOKEN = "370101";

    /// <summary>The portal of the region, or of a brand that has its own there. Empty if the build names none.</summary>
    public string Domain { get; } = FindDomain();

    /// <summary>An address comes in any case; after an error the page doesn't know the player.</summary>
    public Task<(VantorError Error, string Address)> ForumURL()
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        return WithToken(token => $"{Domain}/game/forum/{Configuration.GameId}?sso_token={token}&uid={account}");
    }

    /// <inheritdoc cref="ForumURL"/>
    public Task<(VantorError Error, string Address)> ServiceURL() => WithToken(token =>
        $"{Domain}/game/service/{Configuration.GameId}?mobile=1&login=1&sso_token={token}&dev_ver={URLEncodeHelper.EscapeURL(DeviceInfoHelper.GetModel)}"
        + $"&game_ver={Configuration.Game.AppVersionName}&game_info={URLEncodeHelper.EscapeURL(GetGameInfo())}&l=");

    private static string FindDomain()
    {
        var own = (Configuration.RegionalDataCenter, Configuration.Family) switch
        {
            (IDC.TW, Family.Corvale) => Configuration.Game.GetPagesServer(nameof(Family.Corvale)),
            (IDC.TW or IDC.SG or IDC.EU, _) => Configuration.Game.GetPagesServer($"{Configuration.RegionalDataCenter}"),
            _ => "",
        };
        return own != "" ? own : Configuration.Game.GetPagesServer("");
    }

    /// <summary>No token goes where others could read it on its way.</summary>
    private async Task<(VantorError Error, string Address)> WithToken(Func<string, string> page)
    {
        if (VantorSession.currentSession is not { } session || !ServiceAddress.IsSafe(Domain))
        {
            return (new(ERROR_FOR_GET_SSOTOKEN, "20"), page(""));
        }
        var (error, token) = await session.RequestSSOTokenForWeb("VantorSDK_URL_BUNDLE");
        return (error.IsNone ? error : new(ERROR_FOR_GET_SSOTOKEN, "20", error), page(token));
    }

    /// <summary>What a help desk asks first.</summary>
    private static string GetGameInfo() =>
        $"version:{Configuration.Game.AppVersionName}#{Configuration.Game.AppVersionCode};"
        + $"device:{DeviceInfoHelper.GetManufacturer},{DeviceInfoHelper.GetModel},{DeviceInfoHelper.GetDeviceDisplay};"
        + $"os:{DeviceInfoHelper.GetPlatform.ToLowerInvariant()},{DeviceInfoHelper.GetOsVersionName};network:{DeviceInfoHelper.GetNetworkState},";
}
