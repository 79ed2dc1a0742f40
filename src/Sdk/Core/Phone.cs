namespace Vantor.SDK;

/// <summary>The features of a phone that the SDK uses. This base class is for desktops and does nothing.</summary>
public partial class Phone
{
    /// <summary>Saves the ids under which the phone registers for push messages.</summary>
    /// <param name="installation">Id of this installation of the game.</param>
    public virtual void SaveRegisterDeviceInfo(string game, string account, string device, string installation)
    {
    }

    /// <summary>
    /// Calls the phone's push service. The push service saves a file when the device has to be registered, or when the player has opened a message.
    /// <see cref="VantorPushTask"/> reads these files, and reports to the publisher.
    /// </summary>
    /// <param name="operation">
    /// "initialize", "uninitialize", "SDKValueChanged", or "OnForciblyRegisterForNextTime", which makes the next login register the phone again.
    /// </param>
    /// <param name="values">
    /// For "SDKValueChanged", the key and the new value. Apple's service gets more values, see <see cref="VantorAPNSPushNotification"/>.
    /// </param>
    public virtual void Push(VantorRemoteNotificationServiceType service, string operation, params string[] values)
    {
    }

    /// <summary>
    /// Opens the sign-in for passport accounts, which are accounts of the publisher. The result goes to
    /// <see cref="VantorAccountLoginManagerHelper.OnActivityResult"/>. Returns false if the device has no such sign-in.
    /// </summary>
    /// <param name="method">"enterWeb" for the web page of the publisher, "enterNativeApp" for the publisher's app.</param>
    /// <param name="arguments">Arguments of the method. They contain secrets, such as the game's key.</param>
    public virtual bool EnterPassport(string method, params object[] arguments) => false;

    /// <summary>Whether the phone has a panel for the real-name check, which <see cref="ShowRealNamePanel"/> opens.</summary>
    public virtual bool HasRealNamePanel => false;

    /// <summary>Opens the panel for the real-name check, which some countries require. The task ends when the panel has closed.</summary>
    /// <param name="getSSOToken">Returns the token that identifies the player; empty if there is none.</param>
    public virtual Task ShowRealNamePanel(Func<Task<string>> getSSOToken) => Task.CompletedTask;

    /// <summary>Closes the panel for the real-name check if it is open.</summary>
    public virtual void CloseRealNamePanel()
    {
    }
}
