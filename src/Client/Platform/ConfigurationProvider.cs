using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Vantor.SDK;
using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Login;

namespace Vantor.Sys;

/// <summary>Provides what the account SDK needs from the game: settings, questions and screens.</summary>
internal sealed partial class ConfigurationProvider() : VantorConfigurationProvider(VersionManager.UserGameId)
{
    private readonly SdkScreens _screens = new();

    /// <summary>The player's answer to the last question; null before the first question.</summary>
    private TaskCompletionSource<bool>? _answer;

    public override string SecretKey => VersionManager.GameKey;

    public override VantorBehaviour Behaviour => VantorSDKMain.Host;

    public override IReadOnlyList<string> ServiceAddresses => ReadList("AccountServer");

    public override IReadOnlyList<string> ConfigAddresses => ReadList("ConfigServer");

    public override IReadOnlyList<string> Domains => ReadList("PublisherDomains");

    public override IReadOnlyList<string> TimeServers => ReadList("TimeServers");

    public override string EventServer => BuildSettings.Get("EventServer").TrimEnd('/');

    public override string EventKey => BuildSettings.Get("EventKey");

    public override string ReportKey => BuildSettings.Get("ReportKey");

    public override string AppVersionName => VersionManager.AppVersion;

    public override int AppVersionCode => int.TryParse(VersionManager.BuildVersion, CultureInfo.InvariantCulture, out var version) ? version : 0;

    public override string PackageName => VersionManager.ApplicationIdentifier;

    public override string GetWebsite(string edition) => BuildSettings.Get("PagesServer" + edition).TrimEnd('/');

    public override Task<bool> Ask(string title, string message, string confirm, string cancel)
    {
        var answer = _answer = new();
        MessagePanelMgr.GetInstance().ShowConfirmPanel(title, message, confirm, cancel, (result, _, _) => answer.TrySetResult(result == ConfirmPanel.ConfirmPanelResult.OK));
        var panel = UIMgr.instance.OpenPanel<ConfirmPanel>(); // already open, so this only returns it
        panel.ShowSingleBtn(cancel == "");
        panel.ShowCloseBtn(cancel != "");
        return answer.Task;
    }

    public override void ShowBusy(bool isBusy)
    {
        if (isBusy)
        {
            UIMgr.instance.OpenPanel<WaitingPanel>();
            return;
        }
        UIMgr.instance.ClosePanel<WaitingPanel>();
    }

    public override T ShowScreen<T>(string skin) => _screens.Show<T>(skin);

    public override void HideScreen(VantorScreen screen) => _screens.Hide(screen);

    /// <summary>Asks for the player's account with the publisher. Returns the account's name and a signature instead of a password; null if the player cancels.</summary>
    public override async Task<string?> AskForPassport()
    {
        const string fileName = "/PassportList.txt";
        var cache = new CacheMgr();
        var accounts = cache.GetCacheList(fileName);
        var name = await UIMgr.instance.OpenPanel<VantorVirtualPlatformAccountsBehaviour>().Show(VantorLoginTypeHelper.GetLoginTypeName(VantorLoginType.VantorAccount), accounts);
        if (name == null)
        {
            return null;
        }
        cache.SaveCacheList(fileName, [name, .. accounts.Where(other => other != name)]);
        var signature = HMACSHA256.HashData(Encoding.UTF8.GetBytes(SecretKey), Encoding.UTF8.GetBytes("passport:" + name));
        return $"{name}.{Convert.ToHexStringLower(signature)}";
    }

    /// <summary>Returns the addresses in a setting, without slashes at their end: the services don't know requests with two slashes.</summary>
    private static string[] ReadList(string setting) =>
        [.. BuildSettings.Get(setting).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static address => address.TrimEnd('/'))];
}
