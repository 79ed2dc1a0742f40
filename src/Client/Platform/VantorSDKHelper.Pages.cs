using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <content>The publisher's web pages, and the rating of the game. Keelson is the entry point of the account SDK.</content>
public sealed partial class VantorSDKHelper
{
    /// <summary>The SDK's request to rate the game; null if the player wasn't asked.</summary>
    private VantorStandardAppRating? _starndardAppRating;

    /// <summary>Despite its name, the address of the web page that was last requested; null once the page has opened.</summary>
    private string? _SSOTokenForWebURL;

    /// <summary>Opens the publisher's help desk.</summary>
    public void ShowParley() => OpenPage(static pages => pages.ServiceURL()).Forget();

    /// <summary>Opens the game's forum.</summary>
    public void ShowForum() => OpenPage(static pages => pages.ForumURL()).Forget();

    /// <summary>Opens a web page in the game. Only the publisher's own pages get the player's login token.</summary>
    /// <param name="sssotoken_flag">Placeholder in the address, replaced by the login token. For other pages, it is removed.</param>
    /// <param name="GameIdFlag">Placeholder in the address, replaced by the game's id.</param>
    public void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag)
    {
        _SSOTokenForWebURL = url;
        Request().Forget();

        async Task Request()
        {
            var token = ServiceAddress.IsTrusted(url) && VantorSession.currentSession is { } session ? (await session.RequestSSOTokenForWeb(tag: "Activity")).Token : "";
            if (Callback != null && _SSOTokenForWebURL == url) // false after a restart of the game, or if another page was requested
            {
                _SSOTokenForWebURL = null;
                UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(url.Replace(sssotoken_flag, token).Replace(GameIdFlag, VersionManager.UserGameId));
            }
        }
    }

    /// <summary>Asks the player to rate the game.</summary>
    public void AppRating()
    {
        Ask().Forget();

        async Task Ask()
        {
            // The standard rating first asks whether the player likes the game. The other one only offers to open the app store.
            (var error, _starndardAppRating, var storeRating) = await _Keelson.GetPreparedAppRating().RequestReview();
            Log.Info($"AppRating: standard {_starndardAppRating != null}, store only {storeRating != null}");
            if (_starndardAppRating != null)
            {
                Callback?.StarndardAppRatingCallback();
            }
            else if (storeRating != null && Callback != null)
            {
                error = await storeRating.GoRating();
            }
            if (error.IsOccurred)
            {
                Callback?.AppRatingError(error.GetReadableUniqueCode());
            }
        }
    }

    /// <summary>Opens the app store, for a player who likes the game and wants to rate it.</summary>
    public void AppRating_Like()
    {
        if (_starndardAppRating == null)
        {
            Log.Info("AppRating_Like: the player wasn't asked");
            return;
        }
        _starndardAppRating.Like();
    }

    /// <summary>Opens one of the publisher's pages. Ignores errors: the address is still valid, but the page can't sign the player in.</summary>
    private async Task OpenPage(Func<VantorURLBundle, Task<(VantorError Error, string Address)>> find) =>
        PrivateLink.OpenInBrowser((await find(_Keelson.GetPreparedURLBundle())).Address);
}
