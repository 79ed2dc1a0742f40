using System.Collections;
using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Dialogue;

namespace Vantor.UI.Arena.SkyArena;

/// <content>
/// The part that shows results after a battle: points gained or lost, a new tier, or the promotion to the Peak Arena. After the end of a season, it also
/// shows the season's result once.
/// </content>
public sealed partial class SkyArenaViewPanel
{
    /// <summary>Points gained or lost in the last battle, or gained by an advert after it; 0 once they have been shown.</summary>
    private int changePoint;

    /// <summary>Whether an advert can be offered after a battle.</summary>
    private bool OnceAgainShow = true;

    /// <summary>Results of ended seasons that haven't been shown to the player yet.</summary>
    private readonly List<SeasonRewardData> seasonRewardDataList = [];

    private MSG_RESP_RANK_SELF? _standingBeforeRequest;

    /// <param name="changePoint">Points gained or lost in the last battle, or gained by an advert; 0 if the player comes from elsewhere.</param>
    public void SetChangePointValue(int changePoint) => this.changePoint = changePoint;

    /// <param name="offersAdvert">Whether an advert can be offered that doubles the points gained, or gives back the points lost.</param>
    public void SetIsAnainShow(bool offersAdvert) => OnceAgainShow = offersAdvert;

    private void InitResults()
    {
        this.Hear<MSG_RESP_GET_AWARD>(SysMessageTypes.SMT_Peak_Arena_RankDayReward, ShowSeasonResult);
        this.Hear(SysMessageTypes.SMT_Arena_CloseUnLockPanel, EndPeakPromotion);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowPeakPointChange);
    }

    private void RequestPeakStanding()
    {
        _standingBeforeRequest = ArenaSys.GetInstance().GetPeakRankData();
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPeak);
    }

    private void ShowResults()
    {
        var change = changePoint;
        changePoint = 0;
        var hasUnseenPeakPromotion = PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh;
        if (hasUnseenPeakPromotion)
        {
            ArenaSys.GetInstance().ClearGradeUpgradeAward(); // only the promotion to the Peak Arena is shown
            var panel = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradePanel>();
            panel.ShowSkyLowToHigh(change);
            panel.CloseEvent += _ => OnPanelCloseEvent(promotion: null, change);
        }
        else if (ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() is { FstRwdGradeId: > 0 } promotion)
        {
            ShowFstGroupUpgradeAwade(promotion, change); // a new tier
        }
        else
        {
            ShowArenaPointChangePanel(change);
        }
    }

    /// <summary>Shows a promotion to a tier that the player has reached for the first time in this season. Begins with the old tier.</summary>
    private static void ShowFstGroupUpgradeAwade(MSG_PUSH_ARENA_GRADE_UPGRADE promotion, int change)
    {
        ArenaSys.GetInstance().ClearGradeUpgradeAward();
        var panel = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradePanel>();
        panel.ShowFstGetGradeReward(promotion, change);
        panel.CloseEvent += _ => OnPanelCloseEvent(promotion, change);
    }

    /// <summary>Shows the new tier, and what it unlocks. Called when the panel with the old tier closes.</summary>
    /// <param name="promotion">The new tier; null for the promotion to the Peak Arena.</param>
    private static void OnPanelCloseEvent(MSG_PUSH_ARENA_GRADE_UPGRADE? promotion, int change)
    {
        var panel = UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>();
        if (promotion == null)
        {
            panel.ShowArenaLowToHigh();
        }
        else
        {
            panel.ShowFstGetGradeReward(promotion, change);
        }
    }

    /// <summary>
    /// Shows the points gained or lost. After a battle in the Peak Arena, they are shown later, when the new standing has arrived.
    /// </summary>
    private void ShowArenaPointChangePanel(int change)
    {
        if (PlayerSys.GetInstance().GetPlayerData().changeArena == EM_ARENA_TYPE.EArenaPeak)
        {
            changePoint = change;
        }
        else if (change != 0)
        {
            UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowPointChange(EM_ARENA_TYPE.EArenaPlunder, change, OnceAgainShow);
        }
    }

    private void ShowPeakPointChange()
    {
        var hasNewStanding = ArenaSys.GetInstance().GetPeakRankData() != _standingBeforeRequest;
        if (changePoint != 0 && hasNewStanding)
        {
            UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowPointChange(EM_ARENA_TYPE.EArenaPeak, changePoint, OnceAgainShow);
            changePoint = 0;
        }
    }

    /// <summary>Shows the Peak Arena instead of the raids. Called when the player has seen the promotion to the Peak Arena.</summary>
    private void EndPeakPromotion()
    {
        const int welcomeConversation = 306073;
        PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh = false;
        var welcome = UIMgr.instance.OpenPanel<NpcDialoguePanel>();
        welcome.Init(welcomeConversation, callback: null);
        welcome.CloseEvent += static _ => SkyArena_GradePointChangePanel.AskForRating();
        ShowArena();
        RequestPeakStanding();
    }

    /// <summary>Shows the result of a season of the Peak Arena, once the results of the last battle are closed.</summary>
    private void ShowSeasonResult(MSG_RESP_GET_AWARD award)
    {
        if (award.GradeData.Count + award.RankData.Count == 0)
        {
            return;
        }
        RequestPeakStanding(); // a new season begins with other points
        if (!IsPeakArenaShown && SeasonRewardData.Of(award) is { } season) // the screen of the Peak Arena shows the result itself
        {
            seasonRewardDataList.Add(season);
            StartRoutine(ShowNextSeasonResult());
        }
    }

    private IEnumerator ShowNextSeasonResult()
    {
        yield return Wait.Until(static () => !UIMgr.instance.HasPanel(UILayer.Info));
        UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowSeasonGetAwardView(seasonRewardDataList[0]);
        seasonRewardDataList.RemoveAt(0);
    }
}
