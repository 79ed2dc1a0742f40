using Vantor.SDK;

namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class VantorSDKHelper
{
    /// <summary>Links the current account to a Facebook account, with which the player can then sign in, too.</summary>
    /// <param name="token">Token from Facebook that identifies the player.</param>
    public void BindByFacebookAccount(string token)
    {
        const int failedStatus = 4; // what the callback receives after a failure
        Bind(VantorThirdPartyAccountBindingScene.Bind(new(VantorLoginType.Facebook, token)), failedStatus, status => Callback?.BindFBCallback(status)).Forget();
    }

    /// <summary>
    /// Switches to the account that is linked to a Facebook account. The callback receives the status 3 after a failure, and 5 if the player already
    /// uses this account.
    /// </summary>
    /// <param name="token">Token from Facebook that identifies the player.</param>
    public void SwitchLoginByFacebookAccount(string token) =>
        Switch(VantorLoginType.Facebook, new(VantorLoginType.Facebook, token), failedStatus: 3, sameAccountStatus: 5, status => Callback?.SwitchFBCallback(status)).Forget();
}
