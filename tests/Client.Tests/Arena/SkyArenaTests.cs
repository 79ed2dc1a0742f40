using AccountMsg;
using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using BattleServerMsg;
using DuplicateMsg;
using RewardBarMsg;
using Vantor.Net;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mail;
using Vantor.Tests.Activities;
using Vantor.Tests.Battle;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;
using Vantor.UI.Mail;

namespace Vantor.Tests.Arena;

/// <summary>Tests the Sky Arena, in which players raid islands: its seasons, points, reports and reward boxes.</summary>
public sealed class SkyArenaTests : IDisposable
{
    /// <summary>Points for a won raid.</summary>
    private const int _victoryPoints = 30;

    /// <summary>Length of a season in seconds.</summary>
    private const int _season = 28 * 86_400;

    /// <summary>Item id of a wooden reward box, which raids can bring.</summary>
    private const int _woodenBox = 5801;

    private readonly TestGame _game = TestGame.Playing();

    public SkyArenaTests()
    {
        SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SkyArena)!.Level = 1; // opens the arena for new players
    }

    private static BattleScheduler Battle => BattleScheduler.singleton;

    private static int Points => PlunderArenaSys.GetInstance().SeasonPoint;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void New_season_begins_when_the_server_sends_the_players_ranking()
    {
        var days = SchemeMgr.singleton.GetArenaInfoMgr()._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration;
        // Points from a season that ended five seconds ago.
        _game.Server!.Game.Send(new MSG_DBSERVER_ARENA_PLUNDER_INFO { StartTime = SysMgr.Now - (days * SysMgr.SecondsADay) - 5, SeasonPoint = 300, MaxSeasonPoint = 300 });
        _game.Server!.Game.Send(new MSG_RESP_RANK_SELF { ArenaType = EM_ARENA_TYPE.EArenaPlunder, Point = 40, Ranking = 7 });
        _game.Until(static () => ArenaSys.GetInstance().GetPlunderRankData()?.Point == 40, "the standing");
        Assert.Equal((40, 7u), (Points, ArenaSys.GetInstance().GetPlunderRankData()!.Ranking));
        Assert.InRange(PlunderArenaSys.GetInstance().GetPlunderSeasonPassTime(), 1, 60);
    }

    [Fact]
    public void Arena_button_opens_the_training_until_raids_unlock()
    {
        const int trainingBattles = 2;
        SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SkyArena)!.Level = 9;
        for (var won = 0; won < trainingBattles; won++)
        {
            _game.Press("Button_Arena");
            _game.Until(() => _game.IsShown("Text_Training"), "the training");
            Assert.Equal((false, true), (_game.IsShown("Button_Info"), _game.IsShown("Button_WarReport"))); // the parts about the season are hidden, the reports stay
            Assert.False(_game.IsShown("Text_BoxTip")); // training battles bring no box
            _game.Press("Button_Battle");
            _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the opponent");
            _game.Pass(3);
            _game.Press("Button_Battle");
            FightWithAllHeroes();
            _game.Until(() => _game.IsShown("Button_Quit"), "the result");
            Assert.Equal(won + 1, KingExpeditionSys.GetInstance().GetKingExpeditionData()!.NoviceDuplicateIndex);
            _game.Press("Button_Quit");
            _game.Until(() => _game.IsShown("GO_RewardBox"), "the way back");
            _game.Pass(1);
            if (won == trainingBattles - 1) // this was the last one
            {
                Assert.Equal(("Unlocks at level 9", false), (_game.TextOf("Text_Battle"), UIMgr.instance.PanelOpened<SkyArenaOpenPanel>()));
            }
            _game.Press(Key.Escape);
            _game.Until(() => !_game.IsShown("GO_RewardBox"));
        }

        // The first raid can begin before the player has opened the Sky Arena again.
        PlayerSys.GetInstance().GetPlayerData().Level = 9;
        UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPlunderTab();
        Fight(BATTLE_RESULT_TYPE.EAtkWin, startButton: "Button_Enter");
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("GO_Video"), "the change of points");
        Assert.False(UIMgr.instance.PanelOpened<SkyArenaOpenPanel>());
        _game.Press("AdPlayPanel(Clone)/Button_Bg");
        _game.Pass(2);
        _game.ClosePanels();
        _game.Press("Button_Arena");
        _game.Until(UIMgr.instance.PanelOpened<SkyArenaOpenPanel>, "the announcement");
    }

    [Fact]
    public void Arena_is_not_drawn_behind_another_screen()
    {
        FinishTraining();
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("GO_Empty"), "the arena");
        var camera = Scene.Find("ArenaStage")!.GetComponentInChildren<Camera>(includeInactive: true)!;
        for (var time = 0; time < 3; time++)
        {
            var mail = UIMgr.instance.OpenPanel<MailListPanel>();
            _game.Pass(1);
            Assert.False(camera.Enabled);
            mail.Close(Immediately: true);
            _game.Until(() => camera.Enabled, "the arena again");
        }
    }

    [Fact]
    public void Won_raid_brings_points_a_report_and_a_box()
    {
        FinishTraining();
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("GO_Empty"), "the empty places for boxes");
        Assert.Equal("0 / 150", _game.TextOf("Text_Point"));

        Fight(BATTLE_RESULT_TYPE.EAtkWin);
        Assert.Equal($"Points: +{_victoryPoints}", _game.TextOf("Text_Exp"));
        Assert.False(_game.IsShown("Text_FullTip"));
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("GO_Video"), "the change of points");
        Assert.Equal(("0", $" +{_victoryPoints}"), (_game.TextOf("Text_PointFrom"), _game.TextOf("Text_PointChange")));
        Assert.Equal("Double my points", _game.TextOf("Text_ButtonPlay"));
        _game.Press("Button_PlayVideo");
        _game.Until(static () => Points == 2 * _victoryPoints, "the double points");
        _game.Until(() => !_game.IsShown("GO_Video"));
        _game.Press("Button_Bg");
        _game.Until(() => !_game.IsShown("GO_Point"));
        Assert.Equal("Raid", _game.TextOf("Item0/Text_Type"));
        Assert.Matches($"^You beat .+ Points won: {_victoryPoints}$", _game.TextOf("Item0/Text"));

        _game.Press("Box0/Button_Self");
        _game.Press("Button_Unlock");
        _game.Until(() => _game.IsShown("GO_ImmediatelyOpen") && !_game.IsShown("Button_Open"), "the opening");
        _game.Press("Box0/Button_Self");
        _game.Until(() => _game.IsShown("Image_Ring"), "the progress");
        _game.Press("Btn_Close");
        _game.Clock.Pass(9 * 3600);
        _game.Until(() => _game.IsShown("GO_Open"), "the open box");
        // Makes each click ask for the content twice, like a double click.
        var boxButton = Scene.FindAll<Button>().Single(static button => button.Owner.Name == "Button_Self" && button.Transform.Parent!.Owner.Name == "Box0");
        boxButton.Clicked.Add(static () => RewardBarSys.GetInstance().GainsRewardBar(0, RewardBarSys.GetInstance().GetRewardBarInfoBySlotId(0)!.ItemId));
        _game.Press("Box0/Button_Self");
        _game.Until(() => _game.IsShown("RewardBoxOpenTip(Clone)"), "the content of the box");
        _game.Pass(0.5);
        Assert.False(_game.IsShown("Text_Msg1")); // the second request causes no error message
    }

    [Fact]
    public void Cancelled_raid_keeps_the_players_protection()
    {
        FinishTraining();
        _game.Server!.Game.Send(new MSG_NOTICE_LOOT_DEFENSE_TIME { BeAttackedTime = (ulong)SysMgr.Now - 3590 }); // the player was raided almost an hour ago, and is protected for six
        _game.Until(() => _game.TextOf("GO_Protection").StartsWith("05:00:", StringComparison.Ordinal), "the protection");
        _game.Press("Button_Arena");
        _game.Press("Button_Battle");
        _game.Press("Btn_Cancel"); // keeps the protection, which a raid would end
        _game.Until(() => !_game.IsShown("Btn_Cancel"));
        Assert.False(_game.IsShown("GO_Season")); // the arena's screen closes before the question appears
        Assert.Equal((false, true), (Battle.Requested, PlayerSys.GetInstance().GetPlayerData().BeAttackedTime > 0));
    }

    [Fact]
    public void Server_notices_update_the_list_of_boxes()
    {
        var boxes = RewardBarSys.GetInstance();
        boxes.Clear();
        Receive(new MSG_NOTICE_UPDATE_REWARD_BAR { Data = { Box(1) } }); // ignored until all boxes are known
        Assert.Equal((0, false), (boxes.GetRewardBarInfoList().Count, boxes.hasReward));
        Receive(new MSG_NOTICE_ADD_REWARD_BAR { Data = { Box(1), Box(2), Box(3) } }); // despite its name, this notice contains all boxes
        Receive(new MSG_NOTICE_UPDATE_REWARD_BAR { Data = { Box(2) } }); // an updated box moves to the end
        Receive(new MSG_NOTICE_REMOVE_REWARD_BAR { Data = { 4 } }); // there is no such box
        Assert.Equal([1u, 3u, 2u], boxes.GetRewardBarInfoList().Select(static box => box.SlotId));
        Assert.True(boxes.hasReward);

        static REWARD_BAR_INFO Box(uint slot) => new() { SlotId = slot, Status = BAR_STATUS.BsUnopened };

        void Receive(Google.Protobuf.IMessage notice)
        {
            _game.Server!.Game.Send(notice);
            _game.Pass(0.5);
        }
    }

    [Fact]
    public void Boxes_opened_together_are_shown_one_after_another()
    {
        const int ironBox = 5802;
        int[] kinds = [_woodenBox, ironBox, ironBox];
        var opened = new List<int>();
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_RewardBar_Gains, (kind, _) => opened.Add(kind));
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), player => player.RewardBar.Bars.Add(
            kinds.Select(static (kind, slot) => new REWARD_BAR_INFO { SlotId = (uint)slot, ItemId = (uint)kind, Status = BAR_STATUS.BsOpened })));
        foreach (var (slot, kind) in kinds.Index())
        {
            RewardBarSys.GetInstance().GainsRewardBar((uint)slot, (uint)kind);
        }
        _game.Until(() => opened.Count == kinds.Length, "the answers");
        Assert.Equal(kinds, opened);
        foreach (var _ in kinds)
        {
            CloseBox();
        }
        Assert.False(UIMgr.instance.PanelOpened<RewardBoxOpenTip>());
    }

    [Fact]
    public void Box_can_be_opened_at_once_for_gems_while_its_time_is_running()
    {
        FinishTraining();
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player => player.RewardBar.Bars.Add(new REWARD_BAR_INFO { ItemId = _woodenBox, Status = BAR_STATUS.BsUnopened }));
        SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(_woodenBox)!.ArenaLv = 2;
        _game.Press("Button_Arena");
        _game.Until(() => _game.IsShown("Box0/Text_BoxName"), "the box");
        Assert.Equal("Tier 2", _game.TextOf("Box0/Text_BoxName"));
        _game.Press("Box0/Button_Self");
        _game.Press("Button_Unlock");
        _game.Until(() => _game.IsShown("GO_ImmediatelyOpen") && !_game.IsShown("Button_Open"), "the opening");
        Assert.False(_game.IsShown("Box0/Text_BoxName"));
        _game.Press("Box0/Button_Self");
        _game.Press("Button_Open");
        _game.Pass(1); // Until could wait so long that the box opens without gems
        Assert.True(_game.IsShown("RewardBoxOpenTip(Clone)"));
    }

    /// <summary>The tables of a newer server can have boxes that the player's tables don't have.</summary>
    [Fact]
    public void Unknown_box_shows_its_time_and_price()
    {
        FinishTraining();
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player => player.RewardBar.Bars.Add(
            new REWARD_BAR_INFO { ItemId = 8999, Status = BAR_STATUS.BsOpening, ExpiresAt = (ulong)SysMgr.Now + 2900 }));
        _game.Press("Button_Arena");
        _game.Press("Box0/Button_Self");
        Assert.Equal("10", _game.TextOf("Button_Open/Text_Cost"));
    }

    [Fact]
    public void Result_warns_when_there_was_no_place_for_a_box()
    {
        FinishTraining();
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.RewardBar.Bars.Add(
            Enumerable.Range(0, GlobalInfo.PlunderArenaAwardLimit).Select(static slot => new REWARD_BAR_INFO { SlotId = (uint)slot, ItemId = _woodenBox, Status = BAR_STATUS.BsUnopened })));
        _game.Press("Button_Arena");
        _game.Press("Box0/Button_Self");
        _game.Press("Button_Open"); // opens the box for gems, which leaves one free place
        CloseBox();
        foreach (var isFull in (bool[])[false, true])
        {
            Fight(BATTLE_RESULT_TYPE.EAtkWin);
            Assert.Equal(isFull, _game.IsShown("Text_FullTip"));
            _game.Press("Button_Quit");
            _game.Until(() => _game.IsShown("GO_Video"), "the change of points");
            _game.Press("Button_Bg");
            _game.Until(() => !_game.IsShown("GO_Point"));
        }
        Fight(BATTLE_RESULT_TYPE.EDefWin); // a defeat brings no box
        Assert.False(_game.IsShown("Text_FullTip"));
    }

    [Fact]
    public void Promotion_screen_shows_the_new_tier_and_its_unlocks()
    {
        const int silver = 1; // index of the second tier
        FinishTraining();
        SchemeMgr.singleton.GetArenaInfoMgr().GetPlunderArenaClassInfo(silver).FuncId.Add((int)Feature.ArenaShop); // this tier now unlocks a feature
        BuildingSys.GetInstance().GetCenterBuildingData()!.Level = 1; // the second level, since levels count from 0; it allows more buildings than the first
        _game.Server!.Game.Send(new MSG_DBSERVER_ARENA_PLUNDER_INFO { SeasonPoint = 160, MaxSeasonPoint = 160 });
        _game.Server!.Game.Send(new MSG_PUSH_ARENA_GRADE_UPGRADE { ArenaType = EM_ARENA_TYPE.EArenaPlunder, FstRwdGradeId = 201 }); // tier 2, step 1
        _game.Until(static () => ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() != null);
        _game.Press("Button_Arena");
        Assert.Equal("Bronze", _game.TextOf("Text_Duan"));
        _game.Pass(3.5);
        Assert.Equal(("Bronze", "Silver"), (_game.TextOf("Text_DuanFrom"), _game.TextOf("Text_DuanTo")));
        _game.Pass(3);
        Assert.Equal("Silver", _game.TextOf("SkyArena_GradeUpGradeUnLockPanel(Clone)/Text_Duan"));
        Assert.True(_game.IsShown("GO_Right"));
        Assert.Equal(("Buildings 6 → 11", "Arena shop"), (_game.TextOf("GO_UnLockRoom1/Text_To"), _game.TextOf("GO_UnLockFunc1/Text_Name")));
    }

    [Fact]
    public void New_step_of_the_lowest_tier_is_announced()
    {
        FinishTraining();
        _game.Server!.Game.Send(new MSG_PUSH_ARENA_GRADE_UPGRADE { ArenaType = EM_ARENA_TYPE.EArenaPlunder, FstRwdGradeId = 102 }); // tier 1, step 2
        _game.Until(static () => ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() != null);
        _game.Press("Button_Arena");
        _game.Until(UIMgr.instance.PanelOpened<SkyArena_GradeUpGradeUnLockPanel>, "what the tier unlocks");
    }

    [Fact]
    public void Unclaimed_season_rewards_arrive_by_mail()
    {
        FinishTraining();
        foreach (var points in (int[])[60, 10]) // the player reaches the second step of a tier, and falls back to the first
        {
            SysMgr.GetInstance().SendGMCommand($"points 2 {points}"); // 2 stands for raids
            _game.Until(() => Points == points);
        }
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPlunder); // as the choice of battles does
        _game.Press("Button_Arena");
        _game.Press("Button_Glory");
        foreach (var step in (int[])[101, 102]) // the first two steps of tier 1; the player keeps the second one's reward
        {
            _game.Claim($"Step{step}/GoodsItem(Clone)");
        }
        Assert.False(ArenaSys.GetInstance().IsShowGloryRewardTip(EM_ARENA_TYPE.EArenaPlunder));
        Scene.FindAll<InfiniteScrollView2>().Single(static list => list.Owner.Name == "Content").SetContentPosByItemId(4);
        _game.Pass(0.3);
        Assert.Equal(3, Scene.FindAll<GloryView_UnLockCardItem>().Count()); // core level 5 allows more buildings and hero camps, level 6 only more buildings

        ReturnAfterTheSeason(); // the player has claimed all rewards of the season that ends now
        Assert.DoesNotContain(MailTitles(), static title => title == "The season is over");
        ReturnAfterTheSeason(); // the player hasn't claimed the reward of the second season
        Assert.Contains(MailTitles(), static title => title == "The season is over");
    }

    [Fact]
    public void Season_also_changes_while_the_player_is_online()
    {
        SysMgr.GetInstance().SendGMCommand("points 2 480"); // 2 stands for raids
        _game.Until(static () => Points == 480);
        _game.Clock.Pass(_season);
        _game.Until(static () => Points == 0, "the new season");
    }

    /// <summary>Restarts the game in the next season, and loads the player's mail.</summary>
    private void ReturnAfterTheSeason()
    {
        _game.Clock.Pass(_season);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
    }

    private static IEnumerable<string> MailTitles() => MailSys.GetInstance().GetMailList()!.MailData.Select(static mail => mail.GetTitle());

    private static void Send(Google.Protobuf.IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    /// <summary>Tells the game that both training battles are won, so that the arena opens.</summary>
    private void FinishTraining()
    {
        _game.Server!.Game.Send(new MSG_SYNC_NOVICE_DUPLICATE_INFO { Index = 2 });
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == 2);
    }

    /// <summary>Waits until a box shows its content, and closes it.</summary>
    private void CloseBox()
    {
        _game.Until(UIMgr.instance.PanelOpened<RewardBoxOpenTip>, "the content of the box");
        _game.Pass(0.5);
        _game.Press(Key.Escape); // shows the whole content at once
        _game.Press(Key.Escape);
        _game.Pass(0.5);
    }

    /// <summary>Starts a raid and ends it with a result.</summary>
    private void Fight(BATTLE_RESULT_TYPE result, string startButton = "Button_Battle")
    {
        StartRaid(startButton);
        Send(new MSG_REQUEST_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = result });
        ShowWholeResult();
    }

    private void StartRaid(string startButton)
    {
        _game.Press(startButton);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("GO_Loot"), "the opponent");
        _game.Pass(3);
        _game.Press("Button_Battle");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
    }

    private void FightWithAllHeroes()
    {
        const int framesUntilArrival = 200; // heroes can land once the player's island has reached the target
        const int maxSeconds = 180;
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps > framesUntilArrival, "the battle");
        var data = Battle.comp_DataMgr!;
        foreach (var hero in data.TryGetRoleData(data.ownerUID)!.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            RaidTests.SendHero(hero);
            _game.Pass(5);
        }
        for (var second = 0; second < maxSeconds && Battle.ECombatPhase == E_CombatPhase.IN_BATTLE; second++)
        {
            _game.Pass(1);
        }
    }

    /// <summary>Waits for the result of a battle, and skips its animation.</summary>
    private void ShowWholeResult()
    {
        _game.Until(() => _game.IsShown("Button_Mask") || _game.IsShown("Text_Exp"), "the result");
        if (_game.IsShown("Button_Mask"))
        {
            _game.Pass(0.5); // the first clicks are ignored
            _game.Press("Button_Mask");
        }
    }
}
