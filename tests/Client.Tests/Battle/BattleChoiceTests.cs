using BattleServerMsg;
using QuestMsg;
using Vantor.Game;
using Vantor.Net;
using Vantor.Sys.Arena;
using Vantor.Sys.Quest;
using Vantor.UI;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Compents;

namespace Vantor.Tests.Battle;

/// <summary>Tests the screen that the battle button of the main screen opens.</summary>
public sealed class BattleChoiceTests : IDisposable
{
    // The buttons that select a kind of battle.
    private const string _raids = "InletItem2";
    private const string _showdown = "InletItem3";

    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    private static ArenaSys ArenaSystem => ArenaSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Locked_battles_cannot_be_selected_or_entered()
    {
        _game.Press("Btn_Battle");
        Assert.Equal("Raid", _game.TextOf("BattleInletPanel(Clone)/Text_Title"));
        _game.Press(_showdown);
        AssertRefused("Unlocks at level 12");
        _game.Press("Button_Enter"); // the raids are still selected
        AssertRefused("Unlocks at level 9");
        Assert.True(_game.IsShown("BattleInlet_Plunder(Clone)"));

        void AssertRefused(string reason)
        {
            _game.WaitForMessage(reason);
            _game.Until(() => !_game.IsShown("Text_Msg1"));
        }
    }

    [Fact]
    public void Won_raid_gives_a_rank_and_a_daily_box()
    {
        Unlock(Feature.Raids);
        _game.Press("Btn_Battle");
        _game.Press("Button_Join"); // asks whether to join the season
        _game.Press("Btn_Cancel");
        _game.Pass(1);
        _game.Press("Button_Join");
        _game.Press("Btn_Ok");
        _game.Until(() => !_game.IsShown("Button_Join"), "joining the season");
        _game.Press("Button_Enter");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("GO_Loot"), "the opponent");
        _game.Pass(3);
        _game.Press("Button_Battle");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the raid");
        // Reports to the server that the player has won.
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_BATTLE_END { BattleId = Battle.comp_DataMgr!.battleID, EndType = BATTLE_RESULT_TYPE.EAtkWin });
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("SkyArenaViewPanel(Clone)"), "the arena");
        _game.Press("SkyArenaViewPanel(Clone)/Button_Close");

        _game.Press("Btn_Battle");
        _game.Until(() => _game.IsShown("GO_Tip"), "the change of the rank");
        Assert.NotEqual("", _game.TextOf("Text_RankChange")); // a player's first rank counts as a gain
        Assert.Equal("Raids won: 1/1", _game.TextOf("Text_WinCount"));
        var box = QuestSys.GetInstance().GetDailyPlunderQuest().Min(static quest => quest.Id);
        _game.Press("BattleInlet_Plunder(Clone)/Button_Reward");
        _game.Until(() => _game.IsShown("GO_Rewards"), "the day's first box");
        QuestSys.GetInstance().RequestReceiveReward(QuestMsg.RECEIVE_REWARD_TYPE.RrttDailyPlunder, box); // claims the box again, which is refused
        _game.WaitForMessage("Claimed");
        _game.Until(() => !_game.IsShown("Text_Msg1"), "the end of the message");
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("GO_Rewards"));
        Assert.Equal("Raids won: 1/3", _game.TextOf("Text_WinCount")); // the next box needs three
        _game.Press("BattleInlet_Plunder(Clone)/Button_Reward");
        _game.Until(() => _game.IsShown("BattleInlet_RewardPreview(Clone)"), "what the boxes contain");
        var marks = Scene.FindAll<Image>().Where(static image => image.Owner.Name == "Image_Garrision"); // on rewards that have been claimed
        Assert.Single(marks.Select(static mark => mark.Owner.GetComponentInParent<RewardBoxItem>()).Distinct());

        _game.Clock.Pass(86_400);
        _game.Until(() => _game.TextOf("Text_WinCount") == "Raids won: 0/1", "the new day");
    }

    [Fact]
    public void Showdown_opponents_are_renewed_after_a_challenge()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        Assert.False(_game.IsShown("Button_Enter"));
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        var firstOpponent = Scene.Find("Button_Challenge");
        _game.Press("Button_Challenge");
        _game.Until(() => _game.IsShown("txt_BindsCnt"), "the field");
        _game.Pass(1);
        var middleOfField = new Vector3(100.34f, 0, 130.7f);
        Assert.True(Camera.Main!.WorldToViewportPoint(middleOfField) is { X: > 0.4f and < 0.6f, Y: > 0 and < 1, Z: > 0 }); // the camera shows the field
        Assert.Equal(0, Camera.Main.Owner.GetComponent<MainCamMotionCtrl>()!.Away); // the camera moved back while clouds closed, and has returned
        _game.Press("Button_Exit");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && _game.IsShown("Button_Challenge") && Scene.Find("Button_Challenge") != firstOpponent, "the new opponents");
        _game.Press("Button_Challenge");
        _game.Until(() => _game.IsShown("txt_BindsCnt"), "the field");
        _game.Pass(1);
        _game.Press("Button_Exit");
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && _game.IsShown("Button_Challenge"), "the opponents");
        _game.Press("BattleInletPanel(Clone)/Button_Close");
        _game.Until(() => _game.IsShown("Btn_Battle"), "the main screen");
    }

    /// <summary>The server has already replaced the opponents that the list shows, so the player would meet another one.</summary>
    [Fact]
    public void Showdown_opponents_cannot_be_challenged_while_new_ones_are_requested()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        foreach (var button in (string[])["Button_Refresh", _raids, _showdown])
        {
            Scene.Find(button)!.GetComponent<Button>()!.Clicked.Invoke(); // before the server answers
        }
        Assert.False(Scene.Find("Button_Challenge")!.GetComponent<Button>()!.Interactable);
        _game.Until(static () => Scene.Find("Button_Challenge")!.GetComponent<Button>()!.Interactable, "the new opponents");
    }

    /// <summary>A slow server's answer to an earlier request, such as a treasure, can close the list of opponents before the battle.</summary>
    [Fact]
    public void Formation_opens_if_the_list_of_opponents_has_been_closed()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Pass(1);
        _game.Press("Button_Challenge");
        UIMgr.instance.CloseAll();
        _game.Until(() => _game.IsShown("ArenaMatchPanel(Clone)"), "the formation");
    }

    /// <summary>A slow server can announce the duel with a challenger and the showdown at the same time. The showdown then replaces the duel.</summary>
    [Fact]
    public void Clouds_open_if_a_duel_begins_just_before_a_showdown()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Pass(1);
        var server = _game.Server!.Game;
        _game.WaitsForServers = false;
        using (server.TakeTurn()) // the server answers nothing until the end of this turn
        {
            // The server answers as it does when a challenger arrives.
            MainMapSys.GetInstance().RequestAttackPlayer(server.Map.Islands.First(static island => island.Info.IsPvp).Info.BaseInfo.UserId);
            _game.Press("Button_Challenge");
            _game.Pass(1.2); // the showdown is only requested when the clouds are closed
        }
        _game.WaitsForServers = true;
        _game.Until(() => _game.IsShown("ArenaMatchPanel(Clone)"), "the formation");
        _game.Pass(3);
        Assert.False(CloudMask.IsClosed());
    }

    [Fact]
    public void Refused_challenge_shows_a_message_and_can_be_repeated()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        // Sets the player's remaining challenges to 0 on the server. The client isn't told, so the player can still click the button.
        var season = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Showdown;
        (season.RemainFightCount, season.FightRecoverTime) = (0, SysMgr.Now);
        _game.Press("Button_Challenge");
        _game.Until(() => _game.IsShown("Text_Msg1"), "the refusal");
        Assert.Equal("The match could not start. Please try again.", _game.TextOf("Text_Msg1"));
        _game.Press(_showdown);
        Assert.True(_game.IsShown("Button_Challenge"));
        Assert.False(ArenaSystem.IsClickMatch);
    }

    [Fact]
    public void Refused_challenge_leads_back_to_the_island_if_the_list_of_opponents_has_been_closed()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Pass(1);
        var season = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Showdown;
        (season.RemainFightCount, season.FightRecoverTime) = (0, SysMgr.Now); // without challenges, the server refuses
        _game.Press("Button_Challenge");
        UIMgr.instance.CloseAll();
        _game.Pass(6);
        Assert.True(_game.IsShown("Btn_Battle"));
    }

    [Fact]
    public void Battle_choice_closes_when_the_showdown_season_ends()
    {
        Unlock(Feature.Showdown);
        _game.Press("Btn_Battle");
        _game.Press(_showdown);
        _game.Clock.Pass(ArenaSystem.GetArenaRemainTime() - 1000); // the showdown closes half an hour before the season ends
        _game.Until(() => _game.IsShown("Button_MaintainConfirm"), "the notice");
        _game.Press("Button_MaintainConfirm");
        _game.Until(() => !_game.IsShown("BattleInletPanel(Clone)"), "the closing of the choice");
        Assert.False(_game.IsShown("Button_MaintainConfirm"));
    }

    [Fact]
    public void Link_to_a_closed_showdown_opens_the_raids()
    {
        Unlock(Feature.Showdown);
        _game.Clock.Pass(ArenaSystem.GetArenaRemainTime() - 1700);
        _game.Until(static () => ArenaSystem.GetArenaRemainTime() <= 1700, "the last half hour");
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Showdown, null);
        _game.Until(() => _game.IsShown("BattleInletPanel(Clone)"), "the choice");
        Assert.True(_game.IsShown("BattleInlet_Plunder(Clone)"));
    }

    [Fact]
    public void Raid_tab_refreshes_once_when_a_new_season_begins()
    {
        Unlock(Feature.Raids);
        _game.Press("Btn_Battle");
        var refreshes = 0;
        UIMgr.instance.OpenPanel<BattleInletPanel>().Hear(SysMessageTypes.SMT_CloseBattleInletPanel, () => refreshes++); // sent whenever a tab is shown
        _game.Pass(0.1);
        refreshes = 0;
        _game.Clock.Pass(PlunderArenaSys.GetInstance().GetPlunderSeasonRemainTime() - 1);
        _game.Pass(1.9);
        Assert.Equal(1, refreshes);
    }

    [Fact]
    public void Peak_arena_tab_does_not_change_the_selected_battle()
    {
        Unlock(Feature.Raids);
        InletType? selected = null;
        var choice = UIMgr.instance.OpenPanel<BattleInletPanel>();
        choice.Hear<InletType>(SysMessageTypes.SMT_CloseBattleInletPanel, kind => selected = kind); // sent whenever a tab is shown
        choice.OpenPeakArenaTab();
        Assert.Equal("Peak Arena", _game.TextOf("BattleInletPanel(Clone)/Text_Title"));
        _game.Pass(0.2);
        Assert.Equal(InletType.TypeCount, selected); // no battle is selected yet
        _game.Press(_raids);
        choice.OpenPeakArenaTab();
        _game.Pass(0.2);
        Assert.Equal(InletType.Plunder, selected);
    }

    [Fact]
    public void Peak_arena_tab_stays_open_after_a_claimed_reward()
    {
        Unlock(Feature.Raids);
        _game.Press("Btn_Battle");
        UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPeakArenaTab();
        _game.Server!.Game.Send(new MSG_RESP_RECEIVE_REWARD { Type = RECEIVE_REWARD_TYPE.RrttQuest, ResourceData = { new ItemMsg.RESOURCE_INFO { ResourceType = 1, Count = 5 } } });
        _game.Until(() => _game.IsShown("GO_Rewards"), "the reward");
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("GO_Rewards"), "the panel");
        Assert.Equal("Peak Arena", _game.TextOf("BattleInletPanel(Clone)/Text_Title"));
    }

    /// <summary>The panel has a tab for the expedition, but no button that opens this tab. So the test opens the tab by code.</summary>
    [Fact]
    public void Expedition_tab_shows_the_next_stage_and_opens_it()
    {
        var choice = UIMgr.instance.OpenPanel<BattleInletPanel>();
        choice.CreateInletItem();
        choice.OnInletItemClickEvent((int)InletType.KingExp, openState: true);
        Assert.StartsWith("Stage: 1-1", _game.TextOf("BattleInlet_Dungeon(Clone)/Text_Pro"));
        _game.Press("Button_Enter");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.KING_EXPEDITION, "the expedition");
    }

    /// <summary>Lets players use a feature from level 1 on.</summary>
    private static void Unlock(FunctionOpenType feature) => SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(feature)!.Level = 1;
}
