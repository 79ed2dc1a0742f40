using Vantor.LocalServices;
using Vantor.Tools;

namespace Vantor.Game;

/// <summary>Connects the game to the local servers, by changing its settings. These changes aren't saved.</summary>
internal static class LocalSettings
{
    /// <summary>Sets the addresses and keys of the local servers. Called when they have started.</summary>
    public static void Set(LocalServers servers)
    {
        BuildSettings.Set("DefaultIP", servers.LoginAddress);
        BuildSettings.Set("DefaultPort", servers.LoginPort.ToString());
        BuildSettings.Set("ServerCertificateName", ""); // no encryption
        BuildSettings.Set("Players", string.Join(' ', servers.Players)); // user ids that the login panel offers if its own list of players is empty
        SetOtherServices(servers);
    }

    /// <summary>Sets the addresses and keys of all services besides the login server. An address in settings.json has priority.</summary>
    private static void SetOtherServices(LocalServers servers)
    {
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
                // Always replaced, because the local account service only accepts its own keys.
                "GameKey" or "ReportKey" => false,
                "EventKey" => hasEventServer, // belongs to the event server
                _ => BuildSettings.Get(name) != "",
            };
            if (!isKept)
            {
                BuildSettings.Set(name, value);
            }
        }
    }
}
