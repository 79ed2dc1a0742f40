using RankMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mail;
using Vantor.UI.Activity;
using Vantor.UI.Compents;

namespace Vantor.Tests.Activities;

/// <summary>Tests the newcomer ranking, in which new players compete in the expedition for a week.</summary>
public sealed class NewcomerRankingTests : IDisposable
{
    private const int _secondsADay = 86_400;

    private readonly TestGame _game = EventTestSteps.StartAtLevel14();

    public NewcomerRankingTests()
    {
        SysMgr.GetInstance().SendGMCommand("stage 100201"); // only players who have won a stage of the expedition are rewarded
        ActvityNoobRankSys.GetInstance().RequestJoin(join: true);
        _game.Pass(1);
        _game.ClosePanels();
    }

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Newcomer_ranking_shows_its_rewards()
    {
        OpenRanking();
        _game.Press("Button_ShowReward");
        _game.Pass(1);
        Assert.Equal(4, CountShownRewards()); // one row for each range of ranks
        _game.Press("NoobRankRewardTip(Clone)/GoodsItem(Clone)");
        _game.Until(() => _game.IsShown("ItemShowPanel(Clone)"));
        _game.Pass(1);
        _game.Press(Key.Escape); // only closes the explanation of the reward
        _game.Pass(1);
        Assert.True(_game.IsShown("NoobRankRewardTip(Clone)"));
        _game.Press(Key.Escape);
        _game.Pass(1);
        UIMgr.instance.OpenPanel<NoobRankRewardTip>().Show(group: 1, tier: 0); // only the first range of ranks
        Assert.Equal(1, CountShownRewards());

        // OpenPanel returns the panel that is already open.
        static int CountShownRewards() => UIMgr.instance.OpenPanel<NoobRankRewardTip>().SkinObject.GetComponentsInChildren<RankRewardInfoItem>().Count();
    }

    [Fact]
    public void First_three_of_the_newcomer_ranking_see_a_medal_in_their_own_row()
    {
        OpenRanking();
        foreach (var (rank, hasMedal) in ((int, bool)[])[(3, false), (2, true)]) // ranks count from 0
        {
            var playerEntry = new NOOB_ROLE_INFO { UserId = User, Rank = rank };
            _game.Server!.Game.Send(new MSG_RESP_LOAD_NOOB { RankList = { playerEntry }, OwnRank = playerEntry });
            _game.Until(() => _game.IsShown("NoobRankItem/Image_Rank") == hasMedal, $"the row of rank {rank + 1}");
        }
    }

    [Fact]
    public void Newcomer_ranking_gives_daily_rewards_for_a_week()
    {
        OpenRanking();
        var list = Scene.FindAll<InfiniteScrollView2>().Single();
        var rowCount = list._ItemCount;
        list.SetContentPosByItemId(rowCount - 1); // requests the next part of the ranking
        _game.Pass(1);
        Assert.Equal(rowCount, list._ItemCount); // there are no further players
        Assert.False(ActvityNoobRankSys.GetInstance().HasReward); // there is no reward for yesterday yet
        _game.Clock.Pass(_secondsADay); // midnight passes while the ranking is open
        _game.Until(() => _game.IsShown("Image_Closed"), "yesterday's reward"); // the picture of a closed gift
        Assert.True(ActvityNoobRankSys.GetInstance().HasReward);
        _game.Press("Button_Reward");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        ActvityNoobRankSys.GetInstance().RequestReward(); // can't be claimed twice
        _game.Pass(1);
        Assert.False(ActvityNoobRankSys.GetInstance().HasReward);
        _game.ClosePanels();
        OpenRanking();
        Assert.Equal("Daily gift for rank 5", _game.TextOf("Text_Reward255")); // four simulated players have won more stages

        const int dailyRewardText = 677186;
        SysMgr.GetInstance().SendGMCommand("stage 100701"); // from now on, the player is the first
        _game.PassDays(1); // brings the next daily reward
        _game.PassDays(1); // the reward is still unclaimed, and arrives by mail
        Assert.Single(_game.Server!.Game.Find(User)!.Mailbox.MailData, static mail => mail.Desc == dailyRewardText);
        _game.PassDays(4); // four days at once, as if the player had been offline: their rewards arrive by mail, too
        Assert.Equal(5, _game.Server!.Game.Find(User)!.Mailbox.MailData.Count(static mail => mail.Desc == dailyRewardText));
        Assert.False(ActvityNoobRankSys.GetInstance().IsRunning);
        const int finalRewardText = 677183;
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == finalRewardText) == true);
    }

    [Fact]
    public void Player_can_leave_and_rejoin_the_newcomer_ranking()
    {
        foreach (var takesPart in (bool[])[false, true])
        {
            ActvityNoobRankSys.GetInstance().RequestJoin(takesPart);
            ActvityNoobRankSys.GetInstance().RequestNoobSummary();
            _game.Until(() => ActvityNoobRankSys.GetInstance().IsRunning == takesPart);
        }
    }

    /// <summary>The event centre opens after the request. If it had no event for two seconds, it would say so and close.</summary>
    [Fact]
    public void Newcomer_ranking_is_available_before_a_slow_server_has_answered()
    {
        ActvityNoobRankSys.GetInstance().RequestJoin(join: false);
        ActvityNoobRankSys.GetInstance().RequestNoobSummary();
        _game.Pass(1);
        Assert.False(ActvityNoobRankSys.GetInstance().IsRunning);
        ActvityNoobRankSys.GetInstance().RequestJoin(join: true);
        Assert.True(ActvityNoobRankSys.GetInstance().IsRunning);
    }

    [Fact]
    public void Leaving_the_newcomer_ranking_for_the_world_map_does_not_reopen_the_expedition()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.EventCentre, (int)UiActivityType.NoobRankOnly);
        _game.Until(() => _game.IsShown("Text_Stage"));
        Assert.False(_game.IsShown("Btn_Activity1")); // the panel only shows the ranking, not the tabs of other events
        _game.Press("Button_Battle"); // leads from the ranking to the expedition
        _game.Until(static () => SceneController.CurView == E_ViewStatus.KING_EXPEDITION);

        _game.Pass(1);
        _game.Press("Button_Join"); // opens the ranking again; closing it there leads back to the expedition
        _game.Until(() => _game.IsShown("ActivityBasePanel(Clone)"));
        _game.Pass(1);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.WorldMap, null); // leaves for the world map while the ranking is open
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD);
        _game.Pass(3);
        Assert.False(_game.IsShown("KingExpPanel(Clone)"));
    }

    [Fact]
    public void Newcomer_ranking_opens_from_the_expedition_while_details_of_a_stage_are_shown()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Expedition, null);
        _game.Until(() => _game.IsShown("Button_Join"));
        _game.Pass(1);
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_GetBossClick, 0, KingExpeditionSys.GetInstance().GetChallengeStage()!.StageId); // a click on the next stage
        _game.Until(() => _game.IsShown("GO_CheckPoint"));
        _game.Press("Button_Join");
        _game.Until(() => _game.IsShown("ActivityBasePanel(Clone)"));
        _game.Until(() => !_game.IsShown("KingExpPanel(Clone)"));
    }

    private void OpenRanking()
    {
        UIMgr.instance.OpenPanel<ActivityBasePanel>();
        _game.Until(() => _game.IsShown("Btn_Activity3"));
        _game.Pass(1);
        _game.Press("Btn_Activity3");
        _game.Until(() => _game.IsShown("Text_Stage"));
        _game.Pass(1);
    }
}
