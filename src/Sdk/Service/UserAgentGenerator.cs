namespace Vantor.SDK;

internal static class UserAgentGenerator
{
    public static string Generate()
    {
        var configuration = VantorConfigurationManager.Configuration;
        return $"{configuration.GameId}/{configuration.Game.AppVersionName} {DeviceInfoHelper.GetHTTPUserAgent} VantorSDK/{VantorConfigurationManager.Configuration.Version.GenerateUA()}";
    }
}
