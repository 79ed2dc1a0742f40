using AccountMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <content>An advert takes back what a raid has cost, or doubles what it has brought.</content>
public sealed partial class SkyArena_GradePointChangePanel
{
    private void OfferAdvert(int changePoint, bool isAllowed)
    {
        const int doubles = 407001;
        const int protects = 407007;
        const int leftToday = 407002;
        const int newAdverts = 800010;
        var rules = SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect);
        var advert = PlayerSys.GetInstance().GetPlayerData().playerAdData?.FirstOrDefault();
        var isOn = isAllowed && rules != null && advert != null && PlateformInterface.GetInstance().GetPlateformInterface().GetIsOpenAds();
        var left = isOn ? rules!.timesPerDay - (int)advert!.DayUseCount : 0;
        var isUsedUp = isOn && left <= 0;
        Controls.Get("GO_Video").SetActive(left > 0 && (long)SysMgr.GetInstance().ServerTime_Second >= advert!.LastUseTime + rules!.cooling);
        Controls.Get<Label>("Text_ButtonPlay").Text = Text(changePoint < 1 ? protects : doubles);
        Controls.Get<Label>("Text_Count").Text = Text(leftToday, left.ToString());
        Controls.Get("Text_ResetTime").SetActive(isUsedUp);
        if (isUsedUp)
        {
            Controls.Get("Text_ResetTime").AddComponent<TimeTextCtrl>().ShowTime(SysMgr.GetInstance().GetNextDayTime() - SysMgr.GetInstance().ServerTime_Second, styleTxt: Text(newAdverts), aType: TimeTextType.TwoTime);
        }
    }

    /// <summary>The arena opens anew when the server has granted the points.</summary>
    private void PlayVideo() => PlateformInterface.GetInstance().ShowRewardedAd(() =>
    {
        PlayerSys.GetInstance().RequestADWelfare(EM_AD_TYPE.EArenaPointProtect);
        Close();
    });
}
