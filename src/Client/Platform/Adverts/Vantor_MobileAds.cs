using System.Collections;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// Shows adverts that bring the player a reward. An advert must be prepared before it can be shown. There is no real advert network: each advert counts as
/// watched as soon as it is shown.
/// </summary>
public sealed partial class Vantor_MobileAds : Component
{
    /// <summary>The prepared advert, one of <see cref="AD_ID_Manger"/>; null before the first one.</summary>
    private string? rewardedAd;

    /// <summary>Raised with true when the player has earned the reward, and then with false when the advert has closed.</summary>
    public event Action<bool>? OnAdCloseEvent;

    /// <summary>Prepares an advert with a reward. It replaces the advert that was prepared before.</summary>
    /// <param name="adUnitId">One of <see cref="AD_ID_Manger"/>.</param>
    public void InitRewardedAd(string adUnitId)
    {
        rewardedAd = VersionManager.IsDebug ? AD_ID_Manger.Rewarded_test : adUnitId;
        Log.Info("HandleRewardedAdLoaded event received");
    }

    /// <summary>Shows the prepared advert. Returns false if none is ready.</summary>
    public bool ShowRewardedAd()
    {
        if (rewardedAd == null)
        {
            return false;
        }
        Log.Info("HandleRewardedAdOpening event received");
        PlateformInterface.GetInstance().GetLogEventMgr().Log_Ad_prompt();
        StartRoutine(ReportWatched());
        return true;
    }

    /// <summary>Requests a banner advert. Only writes to the log, because there is no real advert network.</summary>
    public static void RequestBanner() => Log.Info($"banner {AD_ID_Manger.Banner_test}");

    protected override void Created() => Log.Info("MobileAds.Initialize....");

    /// <summary>Reports the reward in the next frame. Despite the name, doesn't report that the advert has closed.</summary>
    private IEnumerator DelayReturnClose(string logText)
    {
        yield return null; // gives the caller time to store what the advert is for
        OnAdCloseEvent?.Invoke(true);
        Log.Info(logText);
    }

    private IEnumerator ReportWatched()
    {
        yield return DelayReturnClose("HandleRewardedAdRewarded event received for 1 reward");
        OnAdCloseEvent?.Invoke(false);
        Log.Info("HandleRewardedAdClosed event received");
    }
}
