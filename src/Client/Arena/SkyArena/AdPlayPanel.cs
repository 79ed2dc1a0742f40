namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel that offers an advert after a raid or a battle in the Peak Arena. Watching it returns the lost points or doubles the gained ones.</summary>
public sealed class AdPlayPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.AdPlayPanel_prefab;

    public override bool NeedShowPanelBase() => false; // nothing is dimmed

    public override void OnCreate()
    {
        OpenAnimatonId = -1; // no animation
        CloseAnimatonId = -1;
        CloseWith("Button_Bg"); // an invisible button that fills the panel behind the offer
        Controls.OnClick("Button_PlayVideo", OnButtonPlayVideoClick);
    }

    /// <param name="changePoint">Points gained in the battle; negative if points were lost.</param>
    /// <param name="advertsLeft">Number of adverts that can still be watched today.</param>
    public void InitView(int changePoint, int advertsLeft)
    {
        const int doublePointsText = 407001;
        const int keepPointsText = 407007;
        Controls.Get<Label>("Text_ButtonPlay").Text = Text(changePoint < 1 ? keepPointsText : doublePointsText);
        Controls.Get<Label>("Text_Count").Text = Text(SharedTexts.LeftToday, advertsLeft.ToString());
    }

    /// <summary>Starts the advert and closes all panels. <see cref="SkyArenaViewPanel"/> reopens when the server has granted the points.</summary>
    private static void OnButtonPlayVideoClick()
    {
        if (!AdsManager.GetInstance().GetVantor_MobileAds().ShowRewardedAd())
        {
            Toast(SharedTexts.NoVideo);
            return;
        }
        PlayerSys.GetInstance().GetPlayerData().playVideoType = 1; // an advert for arena points has begun
        UIMgr.instance.CloseAll();
    }
}
