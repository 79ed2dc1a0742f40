using AccountMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <content>The part that offers an advert. Watching it returns the points lost in a battle, or doubles the points won.</content>
public sealed partial class SkyArena_GradePointChangePanel
{
    /// <summary>Offers an advert if the player can watch one now. If today's adverts are used up, shows the time until the next day.</summary>
    /// <param name="changePoint">Points that the player has just gained; negative if they were lost.</param>
    /// <param name="offersAdvert">False if the player has already watched an advert for this battle.</param>
    private void ShowPlayVideoPanel(int changePoint, bool offersAdvert)
    {
        var rules = SchemeMgr.singleton.GetAdInfoMgr().GetAdInfoByType((int)EM_AD_TYPE.EArenaPointProtect);
        var advert = PlayerSys.GetInstance().GetPlayerData().playerAdData?.FirstOrDefault();
        if (rules == null || advert == null)
        {
            return;
        }
        var advertsLeft = rules.timesPerDay - (int)advert.DayUseCount;
        var canOffer = offersAdvert && PlateformInterface.GetInstance().GetPlateformInterface().GetIsOpenAds();
        if (canOffer && advertsLeft > 0 && SysMgr.Now >= advert.LastUseTime + rules.cooling)
        {
            var offer = UIMgr.instance.OpenPanel<AdPlayPanel>();
            offer.InitView(changePoint, advertsLeft);
            offer.CloseEvent += _ => Close();
        }
        if (advertsLeft <= 0)
        {
            Controls.Get("Text_ResetTime").SetActive(true);
            var time = Controls.Get("Text_ResetTime").GetOrAddComponent<TimeTextCtrl>();
            time.TimeOverEvent += () => Close();
            time.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(SharedTexts.RefreshesIn), aType: TimeTextType.TwoTime);
        }
    }
}
