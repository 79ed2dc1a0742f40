using AccountMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <content>An advert takes back what a raid has cost, or doubles what it has brought.</content>
public sealed partial class SkyArena_GradePointChangePanel
{
    private void OfferAdvert(int changePoint, bool isAllowed)
    {
        var rules = SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect);
        var advert = PlayerSys.GetInstance().GetPlayerData().playerAdData?.FirstOrDefault();
        var isOn = isAllowed && rules != null && advert != null && PlateformInterface.GetInstance().GetPlateformInterface().GetIsOpenAds();
        var left = isOn ? rules!.timesPerDay - (int)advert!.DayUseCount : 0;
        var isUsedUp = isOn && left <= 0;
        if (left > 0 && SysMgr.Now >= advert!.LastUseTime + rules!.cooling)
        {
            var offer = UIMgr.instance.OpenPanel<AdPlayPanel>();
            offer.InitView(changePoint, left);
            offer.CloseEvent += _ => Close();
        }
        Controls.Get("Text_ResetTime").SetActive(isUsedUp);
        if (isUsedUp)
        {
            Controls.Get("Text_ResetTime").AddComponent<TimeTextCtrl>().ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(SharedTexts.RefreshesIn), aType: TimeTextType.TwoTime);
        }
    }
}
