using ActivityMsg;
using DuplicateMsg;
using ItemMsg;
using MatchMsg;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Game;
using Vantor.Game.Map;
using Vantor.Sys.Activity;
using Vantor.Sys.Guide;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Tests.Activities;
using Vantor.Tests.Guild;
using Vantor.UI;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.KingExp;

namespace Vantor.Tests.Battle;

/// <summary>Tests the expedition: its map of islands, its stages and their rewards. Stage 100103 is the third one of chapter 1.</summary>
public sealed partial class ExpeditionTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Won_stage_gives_a_reward_and_opens_the_next()
    {
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        Assert.StartsWith("1-1 ", _game.TextOf("Text_Stage"));

        Win(() =>
        {
            _game.Press("Button_Exit");
            _game.Pass(0.5);
            Assert.False(_game.IsShown("ConfirmPanel(Clone)")); // the first stage can't be left
        });
        Assert.Equal(gold + 500, PlayerSys.GetInstance().GetResource_Gold());
        Assert.Equal(("+4/min", "+10/min"), (_game.TextOf("Text_Income"), _game.TextOf("Text_Income1"))); // the income in experience and gold

        _game.Press("Button_Quit");
        _game.Pass(0.3);
        Assert.False(_game.IsShown("Text_Stage")); // clouds don't cover the battlefield yet
        _game.Until(() => _game.IsShown("Text_Stage"), "the return to the expedition");
        Assert.StartsWith("1-2 ", _game.TextOf("Text_Stage"));

        Win();
        _game.Pass(2); // until all rewards have appeared
        Assert.Contains("800", Scene.FindAll<Label>().Where(static label => label.Owner.Name == "Text_Num").Select(static label => label.Text)); // only the gold of this stage
    }

    [Fact]
    public void All_stages_stay_visible_when_the_window_becomes_narrower()
    {
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Resize(800, 900);
        _game.Pass(0.1);
        Assert.Equal(6, KingExpedtionView.GetInstance().Signs.Count);
        Assert.All(KingExpedtionView.GetInstance().Signs, static sign => Assert.InRange(Camera.Main!.WorldToViewportPoint(sign.Position).X, 0.02f, 0.98f));
    }

    [Fact]
    public void Won_stage_invites_the_player_to_the_newcomer_ranking()
    {
        GainLevel();
        SetLastStage(100103);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage") && _game.TextOf("Text_Stage").StartsWith("1-4 ", StringComparison.Ordinal), "the stage");
        Assert.False(_game.IsShown("Button_Join"));
        Win(() =>
        {
            _game.Press("Button_Exit");
            _game.Press("ConfirmPanel(Clone)/Btn_Cancel"); // doesn't give up
            _game.Pass(1);
        });
        _game.Press("Button_Quit");
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the question");
        _game.Pass(3);
        _game.Press("Btn_Cancel");
        _game.Until(() => !_game.IsShown("ConfirmPanel(Clone)"), "the closing of the question");
        Assert.False(ActvityNoobRankSys.GetInstance().IsRunning);

        _game.Press("Button_Join");
        _game.Pass(0.5);
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("NoobRankItem"), "the newcomer ranking");
        Assert.True(ActvityNoobRankSys.GetInstance().IsRunning);
        _game.Press("Btn_Close");
        _game.Until(() => _game.IsShown("Text_NoobRank"), "the return to the expedition");
        Assert.StartsWith("Rank ", _game.TextOf("Text_NoobRank"));
        _game.Pass(4);
        Assert.False(_game.IsShown("GO_Tip")); // a player's first rank isn't shown as a change

        // After the next victory, the expedition shows by how many ranks the player has risen.
        var rank = ActvityNoobRankSys.GetInstance().GetSelfNoodRank();
        SetLastStage(100406);
        _game.Pass(1);
        KingExpeditionSys.GetInstance().ShowRankChange = true; // as if the player had won the stage
        ActvityNoobRankSys.GetInstance().RequestNoob(start: 0, stop: 1);
        _game.Until(() => _game.IsShown("GO_Tip"), "the change of the rank");
        Assert.False(KingExpeditionSys.GetInstance().ShowRankChange);
        Assert.Equal($"{rank - ActvityNoobRankSys.GetInstance().GetSelfNoodRank()}", _game.TextOf("Text_RankChange"));
    }

    /// <summary>The first boss opens after stage 100106, the second one after stage 100306.</summary>
    [Fact]
    public void New_boss_is_marked_until_the_player_has_looked()
    {
        var expedition = KingExpeditionSys.GetInstance();
        ReportVictory(100101);
        Assert.False(expedition.GetBossTips());
        ReportVictory(100106);
        Assert.True(expedition.GetBossTips());
        expedition.SetBossTips(false); // the player has looked at the list of bosses
        ReportVictory(100201);
        Assert.False(expedition.GetBossTips());

        _game.Server!.Game.Send(new MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT { Result = true, CurBossStageId = 1 });
        _game.Until(() => expedition.NextBoss?.Id == 2);
        Assert.False(expedition.GetBossTips());
        ReportVictory(100306);
        Assert.True(expedition.GetBossTips());

        void ReportVictory(int stage)
        {
            _game.Server!.Game.Send(new MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT { Result = true, CurChapterId = KingExpeditionSys.ChapterOf(stage), CurStageId = stage });
            _game.Until(() => expedition.GetCurStage() == stage);
        }
    }

    [Fact]
    public void Beaten_boss_gives_gems_and_makes_way_for_the_next()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 100_000); // opens the Boss Rush
        SetLastStage(100306); // after this stage, the second boss can be fought, too
        _game.Until(static () => PlayerSys.GetInstance().CheckFunctionOpened(Feature.BossRush));
        _game.CloseNewPanels();
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        _game.Press("Button_Against");
        _game.Until(() => _game.IsShown("BossListPanel(Clone)/Button_Battle"), "the bosses");
        Assert.Single(Scene.FindAll<BossItem>(), static boss => boss.Owner.Controls().Get("Button_Battle").ActiveInHierarchy); // the second one has to wait
        _game.Press("BossListPanel(Clone)/Button_Battle");
        _game.Win();
        _game.Until(() => _game.IsShown("Text_Stage"), "the return to the expedition");
        Assert.Equal(gems + 80, PlayerSys.GetInstance().GetResource_Gemstone());

        _game.Press("Button_Against");
        _game.Until(() => _game.IsShown("GO_Beaten"), "the beaten boss");
        _game.Press("BossListPanel(Clone)/Button_Battle"); // challenges the second boss
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the second battle");
    }

    [Fact]
    public void Special_offer_appears_when_leaving_the_expedition()
    {
        const int offerId = 4; // any offer; its trigger is set to the expedition below
        _game.KeepsOffersOpen = true;
        SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(offerId)!.TrigerGiftType = (int)TrigerType.KingExp;
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Server!.Game.Send(new MSG_NOTICE_ACTIVITY_GIFT_DATA { GiftData = new() { GiftType = ACTIVITY_TYPE.AtTrigerGift, GiftId = offerId, TriggerTime = (long)SysMgr.GetInstance().ServerTime_Second } });
        _game.Pass(2);
        Assert.False(_game.IsShown("TrigerGiftBagPanel(Clone)"));
        _game.Press("Btn_Back");
        _game.Until(() => _game.IsShown("TrigerGiftBagPanel(Clone)"), "the offer");
    }

    /// <summary>The first stages bring one star dust per hour.</summary>
    [Fact]
    public void Star_dust_is_not_lost_by_frequent_collecting()
    {
        const int dust = 134; // an item
        const int pause = 25 * 60; // in seconds
        SetLastStage(100101);
        Collect();
        var dustBefore = ItemSys.GetInstance().GetItemCount(dust);
        for (var i = 0; i < 5; i++)
        {
            _game.Clock.Pass(pause);
            Collect();
        }
        Assert.Equal(dustBefore + 2, ItemSys.GetInstance().GetItemCount(dust)); // for 125 minutes, which are two full hours
        // T1 is the time since which the heroes have been collecting. A refusal contains it, too.
        _game.Server!.Game.Send(new MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD { RetCode = 1, Receive = true, T1 = 77 });
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()!.T1 == 77, "the time in the refusal");

        void Collect()
        {
            var isReceived = false;
            using var reward = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_KingExpedtion_Reward, (_, _) => isReceived = true);
            KingExpeditionSys.GetInstance().RequestKingExpeditionReward(receive: true);
            _game.Until(() => isReceived, "the reward");
        }
    }

    [Fact]
    public void Tapped_island_opens_its_stage()
    {
        SetLastStage(100101);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Pass(2);
        var island = Scene.Find("Expedition")!.Transform.Find("4")!.Position; // the names count from 2, so this is the third stage
        _game.Zoom(island, 1);
        Assert.False(_game.IsShown("GO_CheckPoint")); // the mouse wheel doesn't open the stage
        _game.Touch(island);
        _game.Until(() => _game.IsShown("GO_CheckPoint"), "the stage");
        Assert.StartsWith("1-3 ", _game.TextOf("Text_CheckPoint"));
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("GO_CheckPoint"), "the map");
        _game.Pass(2);
        Assert.True(_game.IsShown("Text_Stage")); // the first press closes only the stage
    }

    [Fact]
    public void Map_of_the_expedition_changes_only_after_a_victory()
    {
        SetLastStage(100101);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Pass(2);
        var map = Scene.Find("Expedition")!;
        var isAnswered = false;
        using var info = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_KingExpedtion_Info, (_, _) => isAnswered = true);
        KingExpeditionSys.GetInstance().RequestKingExpeditionInfo();
        _game.Until(() => isAnswered, "the answer");
        _game.Pass(0.1);
        Assert.Equal(map, Scene.Find("Expedition"));

        // The next victory must change the map, even if the server has refused a battle before.
        const int unknownBoss = 99;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_BossRuch_Close, unknownBoss, null); // requests the battle against this boss
        _game.Until(() => !_game.IsShown("Text_Stage"), "the clouds");
        var begin = _game.Clock.Seconds;
        _game.Until(() => _game.IsShown("Text_Stage"), "the stage after the refusal");
        Assert.InRange(_game.Clock.Seconds - begin, 0, 10);
        _game.Press("Btn_Reward"); // the buttons react again
        _game.Press("KingExpProfitPanel(Clone)/Btn_Close");
        SetLastStage(100102);
        _game.Until(() => Scene.Find("Expedition") != map, "the new map");
        var flag = Scene.Find("Expedition")!.Transform.Find("3")!.Find("Own2")!.Owner; // on the second stage, which has just been won; the names count from 2
        Assert.False(flag.ActiveSelf);
        _game.Until(() => flag.ActiveSelf, "the player's flag");
    }

    [Fact]
    public void Expedition_can_be_entered_repeatedly_and_from_any_view()
    {
        _game.ReachLevel(6);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"), "the level");
        _game.ClosePanels();
        Visit();
        Visit();
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Pass(2);
        Visit();

        void Visit()
        {
            var view = SceneController.CurView;
            SceneController.singleton.EnterKingExpedition();
            _game.Until(static () => Scene.Find("Expedition") != null, "the islands");
            _game.Pass(1);
            _game.Press("Btn_Back");
            _game.Until(() => SceneController.CurView == view, "the return to the previous view");
            _game.Pass(2);
        }
    }

    [Fact]
    public void Island_has_its_own_sky_again_after_the_expedition()
    {
        var sky = Camera.Main!.Transform.Find(CameraRig.Sky)!.GetComponent<Renderer>()!;
        var islandSky = sky.SharedMaterial;
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        Assert.NotEqual(islandSky, sky.SharedMaterial);
        _game.Press("Btn_Back");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the return home");
        Assert.Equal(islandSky, sky.SharedMaterial);
    }

    [Fact]
    public void Quick_rewards_are_limited_each_day()
    {
        GainLevel();
        SetLastStage(100101);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Button_FastReward"));
        _game.Server!.Game.Send(new MSG_RESP_QUICK_HANG { RetCode = 1 }); // this refusal also says that no quick rewards are left today
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()!.DailyPayNum == 0);
        _game.Press("Button_FastReward");
        _game.WaitForMessage("No quick rewards left today.");
        Assert.False(_game.IsShown("FastRewardPanel(Clone)"));

        // The rewards are shown even if the panel for quick rewards is closed.
        _game.Server!.Game.Send(new MSG_RESP_QUICK_HANG { ResourceData = { new RESOURCE_INFO { ResourceType = 1, Count = 7 } } });
        _game.Until(static () => UIMgr.instance.PanelOpened<RewardInfo>(), "the rewards");

        // A double click doesn't close them at once, even if the game is slow.
        _game.Pass(1, frame: 0.5);
        UIMgr.instance.OpenPanel<RewardInfo>().SkinObject.GetComponent<ControlIndex>()!.Get("Image_Base").GetComponent<Button>()!.Click();
        Assert.True(UIMgr.instance.PanelOpened<RewardInfo>());
    }

    [Fact]
    public void Player_collects_the_income_and_buys_quick_rewards()
    {
        var player = PlayerSys.GetInstance();
        GainLevel();
        SetLastStage(100101);
        TestGame.Give(ResourceType.RT_Gem, 500);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Button_FastReward"));
        _game.Clock.Pass(SysMgr.SecondsAnHour);
        var gold = player.GetResource_Gold();
        _game.Claim("Btn_Reward", "Btn_Confirm");
        Assert.True(player.GetResource_Gold() > gold);

        var gems = player.GetResource_Gemstone();
        _game.Claim("Button_FastReward", "Button_Receive");
        Assert.Equal(gems, player.GetResource_Gemstone()); // the first quick reward of a day is free
        _game.Press("Button_FastReward");
        _game.Press("Button_Receive");
        _game.Press("BuyResourcePanel(Clone)/Btn_Close"); // doesn't buy
        _game.Pass(1);
        Assert.Equal(gems, player.GetResource_Gemstone());
        for (var i = 0; i < 2; i++)
        {
            _game.Press("Button_FastReward");
            var price = uint.Parse(_game.TextOf("FastRewardPanel(Clone)/Text_Cost"));
            _game.Claim("Button_Receive", "Btn_Buy");
            gems -= price;
            Assert.Equal(gems, player.GetResource_Gemstone());
        }
    }

    /// <summary>With a slow server, the player may open the panel again, and would then pay twice.</summary>
    [Fact]
    public void Quick_rewards_arrive_before_the_player_can_pay_for_others()
    {
        GainLevel();
        SetLastStage(100101);
        KingExpeditionSys.GetInstance().RequestKingExpeditionFastReward(isFree: true); // only the first is free
        _game.Until(static () => KingExpeditionSys.GetInstance().GetKingExpeditionData()!.DailyFreeNum == 0);
        UIMgr.instance.OpenPanel<FastRewardPanel>().SetFastRewardPanelInfo();
        _game.Pass(0.5);
        KingExpeditionSys.GetInstance().RequestKingExpeditionFastReward(isFree: false);
        Scene.Find("Button_Receive")!.GetComponent<Button>()!.Click(); // before the answer
        Assert.False(UIMgr.instance.PanelOpened<BuyResourcePanel>());
        _game.Until(static () => !UIMgr.instance.PanelOpened<FastRewardPanel>(), "the answer");
    }

    [Fact]
    public void The_end_of_a_chapter_is_celebrated_once()
    {
        SetLastStage(100105);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage") && _game.TextOf("Text_Stage").StartsWith("1-6 ", StringComparison.Ordinal), "the last stage");
        Assert.False(_game.IsShown("GO_Chapter"));
        Assert.Equal(_game.TextOf("Text_Stage"), _game.TextOf("Text_TaskKingExpPro")); // the heading of the chapter gifts names the same stage

        SetLastStage(100106);
        _game.Until(() => _game.IsShown("GO_Chapter"), "the celebration");
        PlayerSys.GetInstance().GetPlayerData().Level++;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, PlayerSys.GetInstance().GetPlayerData().Level, null);
        _game.Pass(2);
        Assert.False(_game.IsShown("Text_Levelup")); // the new level is shown only after the celebration
        _game.Press("GO_Chapter");
        _game.Until(() => _game.IsShown("Text_Levelup"), "the new level");
        SetLastStage(100201);
        _game.Until(() => _game.TextOf("Text_Stage").StartsWith("2-2 ", StringComparison.Ordinal), "the next stage");
        Assert.False(_game.IsShown("GO_Chapter"));
    }

    [Fact]
    public void Gifts_of_the_next_chapter_follow_when_all_are_claimed()
    {
        const int giftsPerChapter = 3;
        const int stage = 100201; // the first one of the second chapter
        SetLastStage(stage);
        _game.Until(static () => KingExpeditionSys.GetInstance().GetCurStage() == stage);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Pass(2);
        for (var claimed = 0; claimed < giftsPerChapter; claimed++)
        {
            Scene.FindAll<KingExp_TaskItem>().First(static gift => gift.canAward).GetComponent<Button>()!.Click();
            _game.Claim(); // closes the panel that shows the gift
        }
        Assert.StartsWith("2-", _game.TextOf("GO_TaskItemParent/Text_TaskId"));
    }

    [Fact]
    public void Expedition_stays_hidden_if_the_next_chapter_appears_while_a_battle_is_loading()
    {
        SetLastStage(100105);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        SetLastStage(100106);
        _game.Until(() => _game.IsShown("GO_Chapter"), "the celebration");
        _game.Pass(2);
        _game.Press("GO_Chapter");
        _game.Press("KingExpPanel(Clone)/Button_Battle");
        _game.WaitsForServers = false; // otherwise, the battle would be loaded before the next chapter appears
        _game.Pass(3);
        Assert.False(_game.IsShown("KingExpPanel(Clone)"));
    }

    /// <summary>If a search in the Peak Arena isn't answered, the game gives it up. A slow server can report its end when the next battle has been requested.</summary>
    [Fact]
    public void Expedition_can_be_left_after_the_late_end_of_a_search()
    {
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Pass(2);
        _game.Press("Button_Battle");
        _game.Server!.Game.Send(new MSG_NOTICE_ARENA_MATCH_TIMEOUT());
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Pass(3);
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("Text_Stage") && !CloudMask.IsClosed(), "the way back");
        _game.Pass(2);
        _game.Press(Key.Escape);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the island");
    }

    [Fact]
    public void Lost_connection_is_reported_in_front_of_the_clouds()
    {
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        _game.Press("KingExpPanel(Clone)/Button_Battle");
        _game.Pass(0.3); // the clouds are closing
        _game.StopServer();
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"), "the question whether to reconnect");
        _game.Pass(2);
        Assert.True(CloudMask.IsClosed());
        Assert.True(OrderOf("ConfirmPanel(Clone)") > OrderOf(CloudMask.Name));

        _game.StartServer();
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("LoginLoader(Clone)"), "the login");
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"), "the island");
        Assert.False(CloudMask.IsClosed());
        Assert.True(OrderOf("Canvas_Main(Clone)") < OrderOf(CloudMask.Name));

        static int OrderOf(string name) => Scene.Find(name)!.GetComponentInParent<Canvas>()!.SortingOrder;
    }

    [Fact]
    public void Unlocked_features_give_one_reward_and_locked_ones_a_preview()
    {
        const uint quickRewards = 44; // id of the feature
        SetLastStage(100101);
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("FunctioNotice_Flag"), "the red dot");
        Assert.Equal("1-6", _game.TextOf("FunctioNoticeItem1/Text_Name")); // the stage that unlocks the next feature
        _game.Press("FunctioNotice");
        _game.Press("Item0/GoodsItem");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the reward");
        Assert.True(GuideSys.GetInstance().CheckFuncionOpenReward(quickRewards));
        _game.Until(() => !_game.IsShown("FunctioNotice_Flag"), "the removal of the red dot");
        _game.Press(Key.Escape);
        _game.Pass(0.5);

        _game.Press("Item1/GoodsItem");
        _game.Until(() => _game.TextOf("RewardTip(Clone)/Text_StepTitle") == "Reward preview", "the preview");
    }

    /// <summary>At present, a tap on an arrow chooses the side and also starts the battle, so the button stays hidden.</summary>
    [Fact]
    public void Hidden_start_button_is_enabled_after_the_choice_of_a_side()
    {
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        OpenSideChoice();
        Assert.StartsWith("09:5", _game.TextOf("Txt_Time")); // the player has ten minutes
        var start = Scene.Find("SelectAttackDestPanel(Clone)")!.Controls().Get<Button>("Btn_Battle");
        Assert.False(start.Interactable);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Battle_SelectDirection, 0, null); // says that a side was chosen
        _game.Until(() => start.Interactable);
        Assert.False(_game.IsShown("Btn_Battle"));
    }

    /// <summary>Sets the last stage that the player has won.</summary>
    private static void SetLastStage(int stage) => SysMgr.GetInstance().SendGMCommand($"stage {stage}");

    /// <summary>Raises the player to level 2, which the quick rewards and the newcomer ranking need.</summary>
    private void GainLevel()
    {
        const int experience = -(int)ResourceType.RT_AccountExp; // resources have negative item ids
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), experience, 150);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"), "the level");
        _game.ClosePanels();
    }

    /// <summary>The battle begins while the finger is still on the arrow. This touch must not stop the camera's movement.</summary>
    [Fact]
    public void Camera_shows_both_islands_after_the_choice_of_a_side()
    {
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        Win(() =>
        {
            var data = BattleScheduler.singleton.comp_DataMgr!;
            var freeArea = FreeScreenArea.DuringBattle(heroes: 2);
            foreach (var user in (ulong[])[data.ownerUID, data.targetUID])
            {
                var island = Sys_DataMgr.Get_HomeEntity(data.playerDics[user]).Get<Comp_HomeNode>()!;
                Assert.All(island.buildingMarkIDs, building => Assert.True(freeArea.IsVisible(Camera.Main!, RaidTests.PositionOf(building))));
            }
        });
    }

    /// <summary>The king is the tallest boss, and stands behind the core.</summary>
    /// <param name="side">The side from which the player attacks: 2 is left, 5 down.</param>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void Health_bar_of_a_boss_is_not_covered(int side)
    {
        const int mountainKing = 2;
        SetLastStage(100306); // after this stage, the king can be fought
        var server = _game.Server!.Game;
        var player = server.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Expedition.Data.CurBossStageId = mountainKing - 1;
        player.Buildings.Clear();
        player.Buildings.AddRange(server.SimulatedPlayers.All.MaxBy(static other => other.Buildings.Count)!.Buildings); // a large island
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage"), "the expedition");
        KingExpeditionSys.GetInstance().RequestBossRushChallenge(mountainKing);
        ChooseSide(side);

        var data = BattleScheduler.singleton.comp_DataMgr!;
        var island = Sys_DataMgr.Get_HomeEntity(data.playerDics[data.targetUID]).Get<Comp_HomeNode>()!;
        var bars = Sys_DataMgr.Get_Entities(island.heroMarkIDs, E_Entity.Hero).ConvertAll(static hero => hero.Get<Comp_HangPoint>()!.point_HpBar!.Position);
        Assert.NotEmpty(bars);
        Assert.All(bars, static bar => Assert.True(FreeScreenArea.DuringBattle(heroes: 2).IsVisible(Camera.Main!, bar)));
    }

    /// <summary>Starts the selected stage. The player then chooses the side from which to attack.</summary>
    private void OpenSideChoice()
    {
        _game.Press("Button_Battle");
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Pass(3);
    }

    /// <summary>Begins the battle by a double tap on the arrow that stands for a side.</summary>
    private void ChooseSide(int side)
    {
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)") && !_game.IsShown("GO_Tip"), "the end of the hint");
        var arrow = Scene.Find($"moveScope/{side}/{side}")!.Transform.Position;
        _game.Touch(arrow);
        _game.Pass(0.1);
        _game.Touch(arrow);
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle");
        _game.Pass(3);
    }

    /// <summary>Attacks the selected stage from the left, and ends the battle with a victory.</summary>
    /// <param name="during">Called during the battle.</param>
    private void Win(Action? during = null)
    {
        const short victory = 1;
        const int left = 2;
        OpenSideChoice();
        ChooseSide(left);
        Assert.True(MapData.GetInstance().MapObj[0]!.Transform.Find("OpenSea")!.Owner.ActiveInHierarchy, "the sea below the islands is missing");
        during?.Invoke();
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = victory });
        _game.Until(() => _game.IsShown("GO_Reward"), "the result");
    }
}
