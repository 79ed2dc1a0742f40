namespace Vantor.SDK;

/// <summary>
/// What a phone's own system does for the SDK: it brings messages to a closed game, signs players in with their passport account, asks
/// for papers, and has a help desk. A desktop does nothing of it.
/// </summary>
public class Phone
{
    /// <summary>Who it registers for messages.</summary>
    /// <param name="installation">What tells this installation from others.</param>
    public virtual void SaveRegisterDeviceInfo(string game, string account, string device, string installation)
    {
    }

    /// <summary>Calls the service that brings messages. What it wants of the maker's servers it leaves to <see cref="VantorPushTask"/>.</summary>
    /// <param name="operation">"initialize", "SDKValueChanged" with a key and its value, "OnForciblyRegisterForNextTime" or "uninitialize". Apple's is told account and game as well.</param>
    public virtual void Push(VantorRemoteNotificationServiceType service, string operation, params string[] values)
    {
    }

    /// <summary>
    /// Opens the sign-in of a passport account. How that ends it tells <see cref="VantorAccountLoginManagerHelper.OnActivityResult"/>.
    /// </summary>
    /// <param name="method">"enterWeb" for the maker's page, "enterNativeApp" for his app.</param>
    /// <param name="arguments">The game's key and the device's id are among them.</param>
    /// <returns>False where there is none.</returns>
    public virtual bool EnterPassport(string method, params object[] arguments) => false;

    /// <summary>Whether it has the panel of <see cref="ShowRealNamePanel"/>.</summary>
    public virtual bool HasRealNamePanel => false;

    /// <summary>The panel in which players of some countries show who they are. Ends when it has closed.</summary>
    /// <param name="getSSOToken">Empty if there is none.</param>
    public virtual Task ShowRealNamePanel(Func<Task<string>> getSSOToken) => Task.CompletedTask;

    /// <summary>Nothing if it isn't open.</summary>
    public virtual void CloseRealNamePanel()
    {
    }

    /// <param name="isDialog">It stands over the game, not in its place.</param>
    /// <returns>Null without a help desk.</returns>
    public virtual IParleyHybridHelper? GetParley(bool isDialog, string device, string game) => null;
}
