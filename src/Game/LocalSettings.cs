using Vantor.LocalServices;
using Vantor.Tools;

namespace Vantor.Game;

/// <summary>The settings with which the game finds the local servers.</summary>
internal static class LocalSettings
{
    /// <summary>
    /// Sets the addresses and keys of the local servers until the program ends. Services with an address in settings.json keep it, except for the login
    /// server.
    /// </summary>
    public static void Set(LocalServers servers)
    {
        BuildSettings.Set("DefaultIP", servers.LoginAddress);
        BuildSettings.Set("DefaultPort", servers.LoginPort.ToString());
        BuildSettings.Set("ServerCertificateName", "");
        BuildSettings.Set("Players", string.Join(' ', servers.Players));
        var hasEventServer = BuildSettings.Get("EventServer") != "";
        var settings = new Dictionary<string, string>(servers.Accounts.Settings)
        {
            ["BundleServer"] = servers.BundleAddress,
            ["StoreServer"] = servers.StoreAddress,
            ["ReportServer"] = servers.ReportAddress,
            ["Investigate_URL"] = servers.SurveyAddress,
        };
        foreach (var (name, value) in settings)
        {
            var isKept = name switch
            {
                "GameKey" or "ReportKey" => false, // they belong to the account service, which is always a local one here
                "EventKey" => hasEventServer,
                _ => BuildSettings.Get(name) != "",
            };
            if (!isKept)
            {
                BuildSettings.Set(name, value);
            }
        }
    }
}
