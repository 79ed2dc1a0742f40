namespace Vantor.SDK;

/// <summary>Creates the User-Agent header, which names the game, the device and the SDK.</summary>
internal static class UserAgentGenerator
{
    public static string Generate()
    {
        var configuration = VantorConfigurationManager.Configuration;
        return $"{configuration.GameId}/{configuration.Game.AppVersionName} {DeviceInfoHelper.GetHTTPUserAgent} VantorSDK/{VantorConfigurationManager.Configuration.Version.GenerateUA()}";
    }
}
