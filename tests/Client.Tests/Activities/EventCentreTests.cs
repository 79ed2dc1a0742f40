using ActivityMsg;
using DuplicateMsg;
using GmInterface;
using NoticeMsg;
using QuestMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Quest;
using Vantor.Tools;
using Vantor.UI.Activity;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Item;

namespace Vantor.Tests.Activities;

/// <summary>Tests the event centre: its check-ins, first-week quests, gifts and notices, and the rewards on the main screen.</summary>
public sealed class EventCentreTests : IDisposable
{
    // Panels, and the tabs of the event centre.
    private const string _rewardPanel = "RewardTip(Clone)";
    private const string _centrePanel = "ActivityBasePanel(Clone)";
    private const string _firstWeekTab = "Btn_Activity1";
    private const string _checkInTab = "Btn_Activity2";
    private const string _monthTab = "Btn_Activity4";
    private const string _topUpTab = "Btn_Activity5";
    private const string _noticesTab = "Btn_Activity7";

    private const int _secondsADay = 86_400;

    /// <summary>The title of the mail with unclaimed gifts of the monthly check-in.</summary>
    private const int _checkInMailText = 685004;

    private readonly TestGame _game = TestGame.Playing();

    public EventCentreTests() => ReachLevel(2);

    private static ActivitySys Activities => ActivitySys.GetInstance();

    private static PlayerSys Player => PlayerSys.GetInstance();

    private static uint Gems => Player.GetPlayerResource().Gemstone;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Seven_day_check_in_gives_one_reward_a_day()
    {
        Open(_checkInTab);
        var gems = Gems;
        for (var day = 1; day <= 7; day++)
        {
            _game.Until(() => _game.IsShown("Bg_Today"));
            Claim($"CheckinItem_{day - 1}");
            Assert.True(_game.IsShown($"CheckinItem_{day - 1}/CheckedMark"));
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCheckin7Days, day); // can't be claimed twice
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCheckin7Days, day + 1); // can't be claimed before its day
            WaitForServer();
            Assert.False(_game.IsShown(_rewardPanel));
            Assert.True(_game.IsShown("Checkin7Days(Clone)")); // the page stays until the next day, even after the last reward
            PassDays(day == 3 ? 3 : 1); // missing a day doesn't matter
        }
        Assert.Equal(gems + 130, Gems); // the gems among the seven rewards
        _game.Until(() => !_game.IsShown(_checkInTab));

        // The first week is over, and its tab is gone. The centre can still be opened at another tab.
        _game.ClosePanels();
        ActivityBasePanel.Open(UiActivityType.Bulletin);
        _game.Until(() => _game.IsShown("Content_Tab"));
        Assert.False(_game.IsShown(_firstWeekTab));
        UIMgr.instance.CloseAll();
        _game.Until(() => !_game.IsShown(_centrePanel));
    }

    [Fact]
    public void Monthly_check_in_gives_extra_gifts_and_starts_again()
    {
        const int blueprintBox = 5202;
        const uint days = 28;
        Open(_monthTab);
        Assert.Equal("Days to this gift: 3", _game.TextOf("Text _Title"));
        for (var day = 1; day <= days; day++)
        {
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCircularCheckin, day);
            _game.Until(() => Activities.accumulateRewards!.Count == day);
            _game.Clock.Pass(_secondsADay);
            if (day == 3)
            {
                WaitForServer();
                _game.ClosePanels();
                Open(_monthTab);
                var boxes = ItemSys.GetInstance().GetItemCount(blueprintBox);
                Claim("Btn_ExItem"); // the extra gift for the third day: two blueprint boxes
                Activities.RequestGetAccumulateReward(1); // can't be claimed twice
                WaitForServer();
                Assert.Equal(boxes + 2, ItemSys.GetInstance().GetItemCount(blueprintBox));
                Assert.Equal("Days to this gift: 4", _game.TextOf("Text _Title"));
            }
        }
        PassDays(1); // the check-in starts again
        _game.Until(() => Activities.accumulateRewards!.Count == 0);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
        Assert.Single(MailSys.GetInstance().GetMailList()!.MailData, static mail => mail.Name == _checkInMailText);
    }

    [Fact]
    public void First_week_quest_opens_its_building_and_pays_once()
    {
        Open(_firstWeekTab);
        Assert.Equal(("Upgrade the gold mine to level 3", "1/3"), (_game.TextOf("Text_Comment"), _game.TextOf("Text_Pro")));
        _game.Press("Button_Go");
        _game.Until(() => _game.IsShown("BuildingInfoPanel(Clone)"));
        _game.Until(() => !_game.IsShown(_centrePanel));
        UIMgr.instance.CloseAll();

        ReachLevel(3);
        _game.Until(() => _game.IsShown("RedPoint_Activity"));
        Open(_firstWeekTab);
        var gems = Gems;
        Claim("Button_Reward");
        Assert.Equal(gems + 20, Gems);
        Assert.False(_game.IsShown("Button_Reward"));
        // The server refuses to pay for these quests.
        const int claimedQuest = 304013;
        const int questOfTomorrow = 304021;
        foreach (var quest in (int[])[claimedQuest, questOfTomorrow])
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, quest);
        }
        WaitForServer();
        Assert.False(_game.IsShown(_rewardPanel));
    }

    [Fact]
    public void First_week_box_opens_after_the_last_quest_of_its_day()
    {
        const int goldMine = 2;
        const int crystalWell = 4;
        // The first day's quests: reach level 3, raise the gold mine to level 3, and collect resources three times.
        ReachLevel(3);
        Open(_firstWeekTab);
        Claim("Button_Reward");
        var mine = BuildingSys.GetInstance().GetBuildingData(goldMine, Level: -1)!; // -1: of any level
        for (var level = 1; level <= 2; level++) // counted from 0, so 2 is the level 3 that the quest requires
        {
            BuildingSys.GetInstance().UpgradeBuilding(mine.IndexId, LimitCompletion: false);
            WaitForServer();
            PassTime(60);
            _game.Until(() => mine.Level == level);
        }
        Claim("Button_Reward");
        Assert.False(_game.IsShown("Button_Box"));
        var well = BuildingSys.GetInstance().GetBuildingData(crystalWell, Level: -1)!.IndexId;
        for (var time = 0; time < 3; time++)
        {
            PassTime(400); // resources can be collected every five minutes
            _game.Until(() => ResourceBuildingSys.GetInstance().CollectResource(well) == 0);
            WaitForServer();
        }
        Claim("Button_Reward");
        _game.Press("Button_Gift");
        Claim("Btn_Buy"); // the box is still there after the day's gift is bought
        Claim("Button_Box");
        SevenQuestSys.GetInstance().RequestDayReward(1); // can't be claimed twice
        SevenQuestSys.GetInstance().RequestUltimate(); // the reward for the whole week can't be claimed yet
        WaitForServer();
        Assert.False(_game.IsShown(_rewardPanel) || _game.IsShown("Button_Box"));
    }

    [Fact]
    public void First_week_has_new_quests_and_one_gift_a_day()
    {
        ReachLevel(3);
        Open(_firstWeekTab);
        Claim("Button_Reward");
        var gems = Gems;
        _game.Press("Button_Gift");
        Claim("Btn_Buy");
        Assert.True(Gems < gems);
        Assert.False(_game.IsShown("Button_Gift"));
        SevenQuestSys.GetInstance().RequestBuy7DayGift(day: 0); // the gift of the first day can't be bought twice
        _game.WaitForMessage(MessagePanelMgr.GetRefusalText(code: 1));

        const string questOfTomorrow = "Upgrade the crystal well to level 7";
        _game.Press("SevenDayButton2");
        _game.Pass(0.5);
        Assert.NotEqual(questOfTomorrow, _game.TextOf("Text_Comment"));
        PassDays(1);
        _game.Until(() => SevenQuestSys.GetInstance().GetDayId() == 1); // the second day
        _game.Press("SevenDayButton2");
        _game.Until(() => _game.TextOf("Text_Comment") == questOfTomorrow);
    }

    /// <summary>The player can claim five gifts: the first one 5 minutes after the first login, the last one after 2 hours.</summary>
    [Fact]
    public void Gifts_for_time_since_the_first_login_can_be_claimed_or_arrive_by_mail()
    {
        Open(_firstWeekTab);
        PassTime(310);
        _game.Until(Activities.HasOnlineReward);
        Activities.RequestOnlineReward(2); // too early for the second gift
        Claim("Btn_Claim");
        Assert.True(Activities.GetTimeGiftRewardFlag(1));
        Assert.False(Activities.GetTimeGiftRewardFlag(2) || Activities.HasOnlineReward());

        PassDays(8);
        Assert.True(_game.IsShown("CheckinItem_0")); // the next page replaces the first week, which is over
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centrePanel));
        Open(_monthTab);
        _game.Until(() => !_game.IsShown(_firstWeekTab) && SevenQuestSys.GetInstance().GetServerQuestStatus() == 0);
        const int mailText = 685113; // the title of the mail with the unclaimed gifts
        const int unclaimedItems = 4; // each of the four unclaimed gifts contains one item
        Assert.False(Activities.HasOnlineReward());
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.FirstOrDefault(static mail => mail.Name == mailText)?.ItemData.Count == unclaimedItems);
    }

    [Fact]
    public void Notice_board_gives_each_gift_once_and_opens_features()
    {
        Open(_noticesTab);
        Assert.Equal("A warm welcome", _game.TextOf("Text_Title"));
        var gems = Gems;
        Claim("Button_Reward");
        Assert.Equal(gems + 50, Gems);
        // The reward is claimed. The button still says "Claim", because its caption is part of the notice.
        Assert.Equal((true, "Claim"), (ActivityBulletinSys.GetInstance().CheckReward(1), _game.TextOf("Button_Reward")));
        ActivityBulletinSys.GetInstance().RequestReward(1); // can't be claimed twice
        WaitForServer();
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.Equal((gems + 50, 2), (Gems, Activities.loginTimes)); // the restart was the second login

        ReachLevel(8); // opens the rankings
        Open(_noticesTab);
        // The reward is still claimed after the restart.
        Assert.Equal((true, "Claim"), (ActivityBulletinSys.GetInstance().CheckReward(1), _game.TextOf("Button_Reward")));
        PassDays(2); // another notice begins while the notice board is open
        _game.Until(static () => ActivityBulletinSys.GetInstance().HasReward(), "the new notice");
        ActivityBulletinSys.GetInstance().RequestLoad();
        Assert.False(ActivityBulletinSys.GetInstance().HasReward()); // the server hasn't sent yet which rewards are claimed
        _game.Pass(1);
        Assert.True(_game.IsShown("Content_Reward/GoodsItem(Clone)"));
        _game.Press("Item3"); // the notice about the rankings
        Assert.False(_game.IsShown("Content_Reward/GoodsItem(Clone)")); // brings no reward
        _game.Press("Button_Reward");
        _game.Until(() => _game.IsShown("RankPanel(Clone)"));
    }

    [Fact]
    public void Notices_are_filtered_by_time_platform_and_account()
    {
        var now = SysMgr.GetInstance().GetUTCTime();
        var page = new NOTICE_PAGE { FilterId = { Player.GetUserId() + 1 } };
        Add(1, order: 5, now, now + 10);
        Add(2, order: 9, now - 10, now + 10);
        Add(3, order: 7, now - 10, now + 10, platform: 1); // this platform
        Add(4, order: 8, now + 10, now + 20); // begins later
        Add(5, order: 8, now - 10, now); // has ended
        Add(6, order: 8, now - 10, now + 10, platform: 2); // another platform
        Add(7, order: 8, now - 10, now + 10, filter: 1); // only for the player in FilterId, who is another one
        _game.Server!.Game.Send(new MSG_RESP_NOTICE_CONFIG_LOAD { Page = page });
        _game.Until(() => ActivityBulletinSys.GetInstance().BulletinList.Count > 0);
        // The notice with the highest order comes first.
        Assert.Equal([2u, 3u, 1u], ActivityBulletinSys.GetInstance().BulletinList.Select(static notice => notice.Id));

        var isLoaded = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_Bulletin_Load, (_, _, _) => isLoaded = true);
        _game.Server.Game.Send(new MSG_RESP_NOTICE_LOAD());
        _game.Server.Game.Send(new MSG_RESP_NOTICE_CONFIG_LOAD()); // contains no notices (Page is null), so the client keeps the old ones
        _game.Until(() => isLoaded, "the notices");
        Assert.Equal(3, ActivityBulletinSys.GetInstance().BulletinList.Count);
        Assert.NotNull(ActivityBulletinSys.GetInstance().GetBulletin(2));

        void Add(uint id, uint order, ulong start, ulong end, uint platform = 0, uint filter = 0) => page.Content.Add(
            id, new NOTICE_CONTENT { Id = id, NumberId = order, StartTime = start, EndTime = end, Platform = platform, FilterAccount = filter });
    }

    [Fact]
    public void First_top_up_tab_leads_to_the_mall()
    {
        Open(_topUpTab);
        _game.Press("Button_GoTo"); // the mall is still closed
        _game.Pass(1);
        Assert.True(_game.IsShown(_centrePanel));
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centrePanel));

        ReachLevel(4); // opens the mall
        UIMgr.instance.OpenPanel<FirstChargePanel>().InitFirstChargeReward();
        Assert.Equal("Top up", _game.TextOf("Button_GoTo"));
        _game.Pass(1);
        _game.Press("Button_GoTo");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.Press(Key.Escape);
        _game.Pass(1);
        _game.Press("Btn_FirstCharge");
        _game.Until(() => _game.IsShown(_centrePanel));
        _game.Press("Button_GoTo");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
    }

    [Fact]
    public void First_top_up_brings_a_gift_on_three_days()
    {
        const int gemPack = 1001;
        ReachLevel(4);
        using var order = new WebRequest($"{BuildSettings.Get("StoreServer")}/order?number={Guid.NewGuid()}&user={Player.GetUserId()}&product={gemPack}", "POST").Send();
        _game.Until(Activities.CheckFirstRecharge);
        _game.Pass(1);
        _game.ClosePanels();

        Open(_topUpTab);
        for (var day = 1; day <= 3; day++)
        {
            _game.Until(Activities.CheckFirstRecharge);
            Claim("Button_GoTo");
            Activities.RequestGetFirestRechargeReward(); // only one gift a day
            WaitForServer();
            Assert.Equal(-(day + 1), Activities.FirstRechargeFlag); // the next gift; negative until its day has come
            PassDays(1);
        }
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("Btn_FirstCharge"));
    }

    [Fact]
    public void Gems_for_a_survey_a_linked_account_and_a_rating_come_only_once()
    {
        BuildSettings.Set("Investigate_URL", "not an address"); // shows the button for the survey, but opens no browser
        ReachLevel(7);
        var gems = Gems;
        _game.Press("Button_Investigate"); // the survey
        _game.Until(() => _game.IsShown("Button_OK"));
        _game.Press("Button_OK");
        BuildSettings.Set("Investigate_URL", ""); // the survey ends
        _game.Until(() => _game.IsShown("Button_Investigate") && _game.TextOf("Text_Investigate") == "Your reward");
        Claim("Button_Investigate");
        Assert.Equal(gems + 50, Gems);
        Assert.False(_game.IsShown("Button_Investigate"));

        Assert.False(_game.IsShown("Btn_AccountBindReward")); // this platform has no accounts
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, 1, null); // 1: the player has linked an account
        _game.Pass(0.5);
        Claim("Btn_AccountBindReward");
        Assert.Equal(gems + 80, Gems);
        Assert.False(_game.IsShown("Btn_AccountBindReward"));

        Sys.Guide.GuideSys.GetInstance().RequestGetRatingReward();
        Sys.Guide.GuideSys.GetInstance().RequestGetRatingReward(); // can't be claimed twice
        _game.Until(() => _game.IsShown(_rewardPanel));
        _game.Pass(1);
        Assert.Equal(gems + 110, Gems);
    }

    [Fact]
    public void Event_centre_opens_at_login_unless_hidden_for_today()
    {
        EnterGame();
        Assert.False(_game.IsShown(_centrePanel));
        FinishTrainingBattles();
        UIMgr.instance.OpenPanel<ItemViewPanel>(); // with a slow server, the player can open a screen before the list of events arrives
        EnterGame();
        Assert.False(_game.IsShown(_centrePanel));
        _game.ClosePanels();
        EnterGame();
        Assert.True(_game.IsShown(_centrePanel));
        _game.ClosePanels();
        WaitForServer(); // loads the list of events again, as the game does when an event ends
        Assert.False(_game.IsShown(_centrePanel));
        EnterGame();
        _game.Press("Toggle"); // hides the centre for today
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centrePanel));
        EnterGame();
        Assert.False(_game.IsShown(_centrePanel));
        PassDays(1);
        // Must be repeated: on the new day, the server has sent the player's progress again, without finished training battles.
        FinishTrainingBattles();
        EnterGame();
        Assert.True(_game.IsShown(_centrePanel));

        void FinishTrainingBattles()
        {
            _game.Server!.Game.Send(new MSG_RESP_KING_EXPEDITION_INFO { Data = new() { NoviceDuplicateIndex = 2 } });
            _game.Until(static () => Sys.KingExpedition.KingExpeditionSys.GetInstance().GetKingExpeditionData()!.NoviceDuplicateIndex == 2);
        }

        // Sends the message that the login sends at its end.
        void EnterGame()
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LoadGame, 0, null);
            _game.Pass(1);
        }
    }

    /// <summary>Waits until the server has answered all earlier requests. The server answers requests in order.</summary>
    private void WaitForServer()
    {
        var isAnswered = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_LoadList, (_, _, _) => isAnswered = true);
        Activities.RequestLoadActivityList();
        _game.Until(() => isAnswered);
        _game.Pass(0.1);
    }

    /// <summary>Lets some days pass, and waits until screens show the new day.</summary>
    private void PassDays(int days)
    {
        PassTime(days * _secondsADay);
        _game.Pass(12);
    }

    /// <summary>Lets time pass on the servers' clock, and waits until the client's clock has followed.</summary>
    private void PassTime(int seconds)
    {
        _game.Clock.Pass(seconds);
        _game.Pass(15); // until the game has asked for the server's time
        _game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > _game.Clock.Seconds - 30);
    }

    private void Open(string tab)
    {
        _game.Press("Button_Activity");
        _game.Until(() => _game.IsShown(_centrePanel) && _game.IsShown(tab));
        _game.Press(tab);
        _game.Pass(1);
        Assert.Single(Scene.FindAll<ActivityBase>()); // the page of the former tab is gone
    }

    /// <summary>Presses a control that brings a reward, and closes the panel that shows it.</summary>
    private void Claim(string control)
    {
        _game.Until(() => _game.IsShown(control));
        _game.Press(control);
        _game.Until(() => _game.IsShown(_rewardPanel));
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown(_rewardPanel));
    }

    /// <summary>Raises the player to a level and closes the panels that open because of it.</summary>
    private void ReachLevel(int level)
    {
        _game.ReachLevel(level);
        _game.CloseNewPanels();
    }
}
