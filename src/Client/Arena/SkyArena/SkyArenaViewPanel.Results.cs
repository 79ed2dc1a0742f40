using System.Collections;
using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Dialogue;

namespace Vantor.UI.Arena.SkyArena;

/// <content>
/// What the player sees when he comes back: the way into the peak arena, a new class, or what the battle has done to his points; and once
/// after its end, how the last season has gone.
/// </content>
public sealed partial class SkyArenaViewPanel
{
    /// <summary>What the last battle has brought or cost, until it has been shown.</summary>
    private int changePoint;

    private bool OnceAgainShow = true;

    /// <summary>Ends of seasons that the player hasn't been shown yet.</summary>
    private readonly List<SeasonRewardData> seasonRewardDataList = [];

    /// <summary>The player's place in the peak arena when he came: his new points come with the next one.</summary>
    private MSG_RESP_RANK_SELF? _formerStanding;

    /// <param name="changePoint">What the player's last battle has brought or cost; 0 when he comes from elsewhere.</param>
    public void SetChangePointValue(int changePoint) => this.changePoint = changePoint;

    /// <param name="onceAgainShow">An advert may improve that.</param>
    public void SetIsAnainShow(bool onceAgainShow) => OnceAgainShow = onceAgainShow;

    private void InitResults()
    {
        this.Hear<MSG_RESP_GET_AWARD>(SysMessageTypes.SMT_Peak_Arena_RankDayReward, ShowSeasonEnd);
        this.Hear(SysMessageTypes.SMT_Arena_CloseUnLockPanel, EndHandOver);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowPeakChange);
    }

    private void AskForPeakStanding()
    {
        _formerStanding = ArenaSys.GetInstance().GetPeakRankData();
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPeak);
    }

    private void ShowResults()
    {
        var change = changePoint;
        changePoint = 0;
        if (PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh)
        {
            ArenaSys.GetInstance().ClearGradeUpgradeAward(); // the last class of raids is no longer the latest news
            var farewell = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradePanel>();
            farewell.ShowSkyLowToHigh(change);
            farewell.CloseEvent += _ => OnPanelCloseEvent(null, change);
        }
        else if (ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() is { FstRwdGradeId: > 0 } promotion)
        {
            ShowFstGroupUpgradeAwade(promotion, change);
        }
        else
        {
            ShowArenaPointChangePanel(change);
        }
    }

    private static void ShowFstGroupUpgradeAwade(MSG_PUSH_ARENA_GRADE_UPGRADE promotion, int change)
    {
        ArenaSys.GetInstance().ClearGradeUpgradeAward();
        var farewell = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradePanel>();
        farewell.ShowFstGetGradeReward(promotion, change);
        farewell.CloseEvent += _ => OnPanelCloseEvent(promotion, change);
    }

    /// <summary>The player has taken leave of his former class.</summary>
    /// <param name="promotion">Null for the step into the peak arena.</param>
    private static void OnPanelCloseEvent(MSG_PUSH_ARENA_GRADE_UPGRADE? promotion, int change)
    {
        var step = UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>();
        if (promotion == null)
        {
            step.ShowArenaLowToHigh();
        }
        else
        {
            step.ShowFstGetGradeReward(promotion, change);
        }
    }

    /// <summary>After a battle of the peak arena the new points must come first. Whoever plays there can still raid.</summary>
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

    private void ShowPeakChange()
    {
        if (changePoint != 0 && ArenaSys.GetInstance().GetPeakRankData() != _formerStanding)
        {
            UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowPointChange(EM_ARENA_TYPE.EArenaPeak, changePoint, OnceAgainShow);
            changePoint = 0;
        }
    }

    /// <summary>A hero of the arena welcomes the player to its upper part.</summary>
    private void EndHandOver()
    {
        const int welcome = 306073;
        PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh = false;
        UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(welcome, null);
        ShowSeason();
        AskForPeakStanding();
    }

    /// <summary>The server tells it once. It waits until the player has seen what the last battle has brought.</summary>
    private void ShowSeasonEnd(MSG_RESP_GET_AWARD award)
    {
        if (award.GradeData.Count + award.RankData.Count == 0)
        {
            return;
        }
        AskForPeakStanding(); // a new season begins with other points
        if (!IsPeakArenaShown && SeasonRewardData.Of(award) is { } season)
        {
            seasonRewardDataList.Add(season);
            StartRoutine(ShowSeasonEnds());
        }
    }

    private IEnumerator ShowSeasonEnds()
    {
        yield return Wait.Until(static () => !UIMgr.instance.HasPanel(UILayer.Info));
        UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowSeasonGetAwardView(seasonRewardDataList[0]);
        seasonRewardDataList.RemoveAt(0);
    }
}
