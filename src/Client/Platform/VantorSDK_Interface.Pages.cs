using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <content>The publisher's web pages, and the rating of the game.</content>
public sealed partial class VantorSDK_Interface
{
    public bool HasHelpDesk => BuildSettings.Get("PagesServer") != "";

    public void ShowParley() => _VantorSDKHelper?.ShowParley();

    public void ShowForum() => _VantorSDKHelper?.ShowForum();

    public void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag) => _VantorSDKHelper?.RequestSSOTokenForWeb(url, sssotoken_flag, GameIdFlag);

    public void AppRating() => _VantorSDKHelper?.AppRating();

    public void AppRating_Like() => _VantorSDKHelper?.AppRating_Like();

    void IVantorSDKHelp_Callback.StarndardAppRatingCallback() => UIMgr.instance.OpenPanel<RatingPanel>().Show();

    void IVantorSDKHelp_Callback.AppRatingError(string ErrorId) => Log.Info($"rating: {ErrorId}");
}
