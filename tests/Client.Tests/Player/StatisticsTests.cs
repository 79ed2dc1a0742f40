using Vantor.Tests.Core;

namespace Vantor.Tests.Player;

/// <summary>
/// Tests the statistics about players, and adverts. Statistics have two receivers: the analytics, and the attribution, which shows how players have found
/// the game.
/// </summary>
public sealed class StatisticsTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Receivers _receivers = new();
    private readonly LogEventMgr _log;

    public StatisticsTests()
    {
        PlateformInterface.GetInstance().SetPlateformInterface(_receivers);
        _log = PlateformInterface.GetInstance().GetLogEventMgr();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Events_are_sent_to_the_right_receivers()
    {
        _log.LogEvent2(LogEventTypes.Item_Use, toAnalytics: true, toAttribution: true, "7", "2");
        _log.LogEvent_Attribution(LogEventTypes.Battle_End, "1", "2", "3", "4", "5", "6");
        _log.LogEvent2(LogEventTypes.Item_Use, toAnalytics: false, toAttribution: false, "7", "2");
        _log.LogSignUpEvent("12", "Guest");
        _log.LogSignUpEvent("12", "Guest"); // the event first_open is only sent the first time
        _log.LogDayTwoEvent("12");
        foreach (var system in (string[])["Linux", "Android OS 5 / API-22", "Android OS 10 / API-29", "Android OS 10 / API-29"])
        {
            _log.LogAndroidVersion(system); // only reports Android 6 or later, and only once
        }
        Assert.Equal(
            [
                "analytics Item_Use item=7 count=2", "attribution Item_Use item=7 count=2",
                "attribution Battle_End Type=1 id=2 battle_time=3 result=4 attackhero_id=5 defensehero_id=6",
                "attribution SIGN_UP userid=12", "analytics SIGN_UP method=Guest", "analytics first_open userid=12",
                "attribution SIGN_UP userid=12", "analytics SIGN_UP method=Guest",
                "attribution DAY2_RETENTION userid=12", "attribution ANDROID_6_AND_ABOVE userid=0",
            ],
            _receivers.Events);
    }

    [Fact]
    public async Task Launch_event_waits_for_the_installation_id()
    {
        _log.LogLaunchEvent("12");
        Assert.Empty(_receivers.Events);
        // The argument is the request for the id. When it ends, the event is sent.
        await AnalyticsInterface.DisplayAnalyticsInstanceId(Task.FromCanceled<string>(new(canceled: true)));
        await AnalyticsInterface.DisplayAnalyticsInstanceId(Task.FromException<string>(new IOException()));
        await AnalyticsInterface.DisplayAnalyticsInstanceId(Task.FromResult("abc"));
        // A cancelled request for the id is reported as "null-1", a failed one as "null-2".
        Assert.Equal(Array.ConvertAll(["null-1", "null-2", "abc"], static id => $"attribution VANTOR_LAUNCH ga4f_aiid={id} userid=12"), _receivers.Events);
    }

    [Fact]
    public void Adverts_can_be_disabled_in_the_app_configuration()
    {
        var config = new Vantor_AppConfigInfo();
        Assert.True(new AnalyticsInterface(static () => null).GetIsOpenAds());
        Assert.True(new AnalyticsInterface(() => config).GetIsOpenAds());
        config.is_open_for_ads = "0";
        Assert.False(new AnalyticsInterface(() => config).GetIsOpenAds());
    }

    [Fact]
    public void Advert_must_be_loaded_and_reports_reward_and_end()
    {
        _game.Until(static () => UIMgr.instance != null);
        var (adverts, results) = (AdsManager.GetInstance().GetVantor_MobileAds(), new List<bool>());
        adverts.OnAdCloseEvent += results.Add;
        Assert.False(adverts.ShowRewardedAd());
        adverts.InitRewardedAd(AD_ID_Manger.Rewarded_point);
        Assert.True(adverts.ShowRewardedAd());
        _game.Pass(0.2);
        Assert.Equal([true, false], results); // the reward is earned, then the advert closes
        adverts.TestInterstitialAd(); // another kind of advert, which only reports the reward
        _game.Pass(0.2);
        Assert.Equal([true, false, true], results);
        Assert.Equal(["analytics ad_prompt userid=0"], _receivers.Events);
    }

    private sealed class Receivers : TestPlatform, IPlateform
    {
        private string _analytics = "";
        private string _attribution = "";

        public List<string> Events { get; } = [];

        public void Analytics_Add_Event(string ParamName, string Value) => _analytics += $" {ParamName}={Value}";

        public void Attribution_Add_Event(string ParamName, string Value) => _attribution += $" {ParamName}={Value}";

        public void Analytics_LogEvent(string EventName)
        {
            Events.Add($"analytics {EventName}{_analytics}");
            _analytics = "";
        }

        public void Attribution_TrackEvent(string EventName)
        {
            Events.Add($"attribution {EventName}{_attribution}");
            _attribution = "";
        }
    }
}
