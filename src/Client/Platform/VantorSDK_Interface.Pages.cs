using System.Text.Json.Nodes;
using Vantor.SDK;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <summary>The maker's pages and stores, and statistics.</summary>
public sealed partial class VantorSDK_Interface
{
    /// <summary>What leads to the store, once it is known.</summary>
    private VantorDistributorAppStore? _store;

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
            var isOwn = ServiceAddress.IsSafe(url) && Uri.TryCreate(BuildSettings.Get("PagesServer"), UriKind.Absolute, out var own)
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
            (var error, _store) = await Rating.RequestReview();
            if (_store == null || keelson != _Keelson)
            {
                Log.Info($"rating: {error.GetReadableUniqueCode()}");
            }
            else if (Rating.Mode == VantorAppRatingMode.Minimized)
            {
                OfferStore(_store);
            }
            else
            {
                UIMgr.instance.OpenPanel<RatingPanel>().Show();
            }
        }
    }

    public void AppRating_Like() => _store?.OpenStore();

    public void AppRating_Unlike(int Score, string Content)
    {
        const string suggestion = "1";
        Send().Forget();

        async Task Send() => TellFailure(await Rating.Feedback(Score, suggestion, Content));
    }

    public void LogEvent(string EventName, IReadOnlyDictionary<string, string> parameters)
    {
        if (_Keelson != null)
        {
            EventHub.SharedInstance.PushGame(EventName, new JsonObject(parameters.Select(static pair => KeyValuePair.Create(pair.Key, (JsonNode?)pair.Value))));
        }
    }

    /// <summary>Also when it won't know the player.</summary>
    private async Task OpenPage(Func<VantorURLBundle, Task<(VantorError Error, string Address)>> find) => PrivateLink.Open((await find(_Keelson!.GetPreparedURLBundle())).Address);

    private static void OfferStore(VantorDistributorAppStore store)
    {
        const int wouldYou = 678314;
        MessagePanelMgr.GetInstance().Ask(Text(wouldYou, store.Name), () => store.OpenStore());
    }
}
