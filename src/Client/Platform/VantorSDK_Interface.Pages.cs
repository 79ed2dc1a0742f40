using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <content>The publisher's web pages, and the rating of the game.</content>
public sealed partial class VantorSDK_Interface
{
    public bool HasHelpDesk => BuildSettings.Get("PagesServer") != "";

    /// <summary>Opens the publisher's help desk, which is called Parley.</summary>
    public void ShowParley() => _VantorSDKHelper?.ShowParley();

    public void ShowForum() => _VantorSDKHelper?.ShowForum();

    /// <summary>Opens a web page in the game. Two placeholders in its address are replaced.</summary>
    /// <param name="sssotoken_flag">The placeholder for the token by which the page recognises the player.</param>
    /// <param name="GameIdFlag">The placeholder for the game's id.</param>
    public void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag) => _VantorSDKHelper?.RequestSSOTokenForWeb(url, sssotoken_flag, GameIdFlag);

    /// <summary>Asks the player to rate the game, if the app configuration allows it.</summary>
    public void AppRating() => _VantorSDKHelper?.AppRating();

    /// <summary>Opens the app store, for a player who likes the game and wants to rate it.</summary>
    public void AppRating_Like() => _VantorSDKHelper?.AppRating_Like();

    /// <summary>Called when the player can be asked for a rating.</summary>
    void IVantorSDKHelp_Callback.StarndardAppRatingCallback() => UIMgr.instance.OpenPanel<RatingPanel>().Show();

    void IVantorSDKHelp_Callback.AppRatingError(string ErrorId) => Log.Info($"rating: {ErrorId}");
}
