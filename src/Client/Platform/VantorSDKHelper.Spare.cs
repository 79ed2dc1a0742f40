using Vantor.SDK;

namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class VantorSDKHelper
{
    /// <param name="token">Token from the other platform that identifies the player.</param>
    public void BindByFacebookAccount(string token)
    {
        const int failedStatus = 4;
        Bind(VantorThirdPartyAccountBindingScene.Bind(new(VantorLoginType.Facebook, token)), failedStatus, status => Callback?.BindFBCallback(status)).Forget();
    }

    /// <inheritdoc cref="BindByFacebookAccount"/>
    public void SwitchLoginByFacebookAccount(string token) =>
        Switch(VantorLoginType.Facebook, new(VantorLoginType.Facebook, token), failed: 3, isCurrent: 5, status => Callback?.SwitchFBCallback(status)).Forget();
}
