namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Vantor_MobileAds
{
    /// <summary>Placement of the prepared interstitial advert, which covers the whole screen; null if none is ready.</summary>
    private string? rewardedInterstitialAd;

    /// <summary>Whether interstitial adverts are shown as soon as they are ready.</summary>
    private bool TestStatus;

    /// <summary>Shows an interstitial advert as soon as it is ready. For developers.</summary>
    public void TestInterstitialAd()
    {
        TestStatus = true;
        InitInterstitialAd(AD_ID_Manger.Rewarded_arena);
    }

    /// <summary>Prepares an interstitial advert.</summary>
    /// <param name="adUnitId">The placement, one of <see cref="AD_ID_Manger"/>.</param>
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
            StartRoutine(DelayReturnClose(logText: "<<userEarnedRewardCallback>")); // there are no real adverts, so this only reports the reward
        }
    }
}
