using System.Collections;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// Adverts that bring a reward. One has to be got ready before it can be shown. Where no network sends any it is ready at once, and
/// watched as soon as it is shown.
/// </summary>
public sealed class Vantor_MobileAds : Component
{
    private string? rewardedAd;
    private string? rewardedInterstitialAd;

    /// <summary>Adverts between two screens are shown as soon as they are there.</summary>
    private bool TestStatus;

    /// <summary>True: the player has earned the reward. False: an advert has closed, or couldn't be shown.</summary>
    public event Action<bool>? OnAdCloseEvent;

    /// <summary>It takes the place of the one before.</summary>
    /// <param name="adUnitId">One of <see cref="AD_ID_Manger"/>.</param>
    public void InitRewardedAd(string adUnitId)
    {
        rewardedAd = VersionManager.IsDebug ? AD_ID_Manger.Rewarded_test : adUnitId;
        Log.Info("HandleRewardedAdLoaded event received");
    }

    /// <returns>False if none is ready.</returns>
    public bool ShowRewardedAd()
    {
        if (rewardedAd == null)
        {
            return false;
        }
        Log.Info("HandleRewardedAdOpening event received");
        PlateformInterface.GetInstance().GetLogEventMgr().Log_Ad_prompt();
        StartRoutine(Watch());
        return true;
    }

    /// <summary>For developers: an advert between two screens, shown as soon as it is there.</summary>
    public void TestInterstitialAd()
    {
        TestStatus = true;
        InitInterstitialAd(AD_ID_Manger.Rewarded_arena);
    }

    public void InitInterstitialAd(string adUnitId)
    {
        rewardedInterstitialAd = adUnitId;
        if (TestStatus)
        {
            ShowRewardedInterstitialAd();
        }
    }

    public void ShowRewardedInterstitialAd()
    {
        if (rewardedInterstitialAd != null)
        {
            StartRoutine(DelayReturnClose("<<userEarnedRewardCallback>"));
        }
    }

    /// <summary>For developers: without a network there is nothing to be seen of it.</summary>
    public static void RequestBanner() => Log.Info($"banner {AD_ID_Manger.Banner_test}");

    protected override void Created() => Log.Info("MobileAds.Initialize....");

    /// <summary>Who shows an advert has a frame to remember what for.</summary>
    private IEnumerator DelayReturnClose(string earned)
    {
        yield return null;
        OnAdCloseEvent?.Invoke(true);
        Log.Info(earned);
    }

    private IEnumerator Watch()
    {
        yield return DelayReturnClose("HandleRewardedAdRewarded event received for 1 reward");
        OnAdCloseEvent?.Invoke(false);
        Log.Info("HandleRewardedAdClosed event received");
    }
}
