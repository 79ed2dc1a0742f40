using Vantor.SDK;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <summary>The maker's pages and stores.</summary>
public sealed partial class VantorSDK_Interface
{
    /// <summary>What the player's answer goes to, once he is asked.</summary>
    private VantorStandardAppRating? _starndardAppRating;

    private VantorAppRating Rating => _Keelson!.GetPreparedAppRating();

    public bool HasHelpDesk => BuildSettings.Get("PagesServer") != "";

    public void ShowParley() => OpenPage(static pages => pages.ServiceURL()).Forget();

    public void ShowForum() => OpenPage(static pages => pages.ForumURL()).Forget();

    /// <summary>The token goes to the maker's own pages only, whoever has written the address.</summary>
    public void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag)
    {
        Request().Forget();

        async Task Request()
        {
            var keelson = _Keelson;
            var isOwn = ServiceAddress.IsSafe(url) && Uri.TryCreate(keelson?.GetPreparedURLBundle().Domain, UriKind.Absolute, out var own)
                && new Uri(url) is var page && page.Scheme == own.Scheme && page.Authority == own.Authority;
            var token = isOwn && VantorSession.currentSession is { } session ? (await session.RequestSSOTokenForWeb("Activity")).Token : "";
            if (keelson == _Keelson) // else somebody else may be playing by now
            {
                UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(url.Replace(sssotoken_flag, token).Replace(GameIdFlag, VersionManager.UserGameId));
            }
        }
    }

    public void AppRating()
    {
        Ask().Forget();

        async Task Ask()
        {
            var keelson = _Keelson;
            (var error, _starndardAppRating, var minimized) = await Rating.RequestReview();
            if (minimized != null && keelson == _Keelson)
            {
                error = await minimized.GoRating();
            }
            else if (_starndardAppRating != null && keelson == _Keelson)
            {
                UIMgr.instance.OpenPanel<RatingPanel>().Show();
            }
            Log.Info($"rating: {error.GetReadableUniqueCode()}");
        }
    }

    public void AppRating_Like() => _starndardAppRating?.Like();

    public void AppRating_Unlike(int Score, string Content)
    {
        const string suggestion = "1";
        Send().Forget();

        async Task Send() => TellFailure(_starndardAppRating == null ? VantorError.NoneError : await _starndardAppRating.Feedback(Score, suggestion, Content));
    }

    /// <summary>Also when it won't know the player.</summary>
    private async Task OpenPage(Func<VantorURLBundle, Task<(VantorError Error, string Address)>> find) => PrivateLink.Open((await find(_Keelson!.GetPreparedURLBundle())).Address);
}
