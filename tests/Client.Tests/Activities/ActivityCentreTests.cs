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

namespace Vantor.Tests.Activities;

public sealed class ActivityCentreTests : IDisposable
{
    private const string _rewards = "RewardTip(Clone)";
    private const string _centre = "ActivityBasePanel(Clone)";
    private const string _firstWeek = "Btn_Activity1";
    private const string _checkIn = "Btn_Activity2";
    private const string _month = "Btn_Activity4";
    private const string _topUp = "Btn_Activity5";
    private const string _news = "Btn_Activity7";
    private const int _aDay = 86_400;
    private const int _checkInGifts = 685004;

    private readonly TestGame _game = TestGame.Playing();

    public ActivityCentreTests() => ReachLevel(2);

    private static ActivitySys Activities => ActivitySys.GetInstance();

    private static PlayerSys Player => PlayerSys.GetInstance();

    private static uint Gems => Player.GetPlayerResource().Gemstone;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Seven_day_check_in_gives_one_reward_a_day()
    {
        Open(_checkIn);
        var gems = Gems;
        for (var day = 1; day <= 7; day++)
        {
            _game.Until(() => _game.IsShown("Bg_Today"));
            Claim($"CheckinItem_{day - 1}");
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCheckin7Days, day); // can't be claimed twice
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCheckin7Days, day + 1); // can't be claimed before its day
            WaitForServer();
            Assert.False(_game.IsShown(_rewards));
            PassDays(day == 3 ? 3 : 1); // missing a day doesn't matter
        }
        Assert.Equal(gems + 130, Gems);
        _game.Until(() => !_game.IsShown(_checkIn));

        // The monthly check-in is the first tab now. It must not appear when the centre is opened for another tab.
        UIMgr.instance.CloseAll(false);
        _game.Pass(1);
        ActivityBasePanel.Open(UiActivityType.Bulletin);
        _game.Until(() => _game.IsShown("Content_Tab"));
        Assert.False(_game.IsShown(_firstWeek));
        UIMgr.instance.CloseAll(false);
        _game.Until(() => !_game.IsShown(_centre));
    }

    [Fact]
    public void Monthly_check_in_gives_extra_gifts_and_starts_again()
    {
        const int firstGift = 5202;
        const uint days = 28;
        Open(_month);
        Assert.Equal("Days to this gift: 3", _game.TextOf("Text _Title"));
        for (var day = 1; day <= days; day++)
        {
            Activities.RequestGetRewards(ACTIVITY_TYPE.AtCircularCheckin, day);
            _game.Until(() => Activities.accumulateRewards!.Count == day);
            _game.Clock.Pass(_aDay);
            if (day == 3)
            {
                WaitForServer();
                UIMgr.instance.CloseAll(false);
                _game.Pass(1);
                Open(_month);
                var boxes = ItemSys.GetInstance().GetItemCount(firstGift);
                Claim("Btn_ExItem");
                Activities.RequestGetAccumulateReward(1);
                WaitForServer();
                Assert.Equal(boxes + 2, ItemSys.GetInstance().GetItemCount(firstGift));
                Assert.Equal("Days to this gift: 4", _game.TextOf("Text _Title"));
            }
        }
        PassDays(1);
        _game.Until(() => Activities.accumulateRewards!.Count == 0);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
        Assert.Single(MailSys.GetInstance().GetMailList()!.MailData, static mail => mail.Name == _checkInGifts); // gifts that weren't claimed
    }

    [Fact]
    public void First_week_quest_opens_its_building_and_pays_once()
    {
        Open(_firstWeek);
        Assert.Equal(("Raise the gold mine to level 3", "1/3"), (_game.TextOf("Text_Comment"), _game.TextOf("Text_Pro")));
        _game.Press("Button_Go");
        _game.Until(() => _game.IsShown("BuildingInfoPanel(Clone)"));
        _game.Until(() => !_game.IsShown(_centre));
        UIMgr.instance.CloseAll(false);

        ReachLevel(3);
        _game.Until(() => _game.IsShown("RedPoint_Activity"));
        Open(_firstWeek);
        var gems = Gems;
        Claim("Button_Reward");
        Assert.Equal(gems + 20, Gems);
        Assert.False(_game.IsShown("Button_Reward"));
        const int reachLevel3 = 304013;
        const int wellOfDay2 = 304021;
        foreach (var quest in (int[])[reachLevel3, wellOfDay2])
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, quest);
        }
        WaitForServer();
        Assert.False(_game.IsShown(_rewards));
    }

    [Fact]
    public void Daily_quest_box_opens_after_the_last_quest()
    {
        const int goldMine = 2;
        const int crystalWell = 4;
        ReachLevel(3);
        Open(_firstWeek);
        Claim("Button_Reward");
        var mine = BuildingSys.GetInstance().GetBuildingData(goldMine, -1)!;
        for (var level = 1; level <= 2; level++)
        {
            BuildingSys.GetInstance().UpgradeBuilding(mine.IndexId, LimitCompletion: false);
            WaitForServer();
            PassTime(60);
            _game.Until(() => mine.Level == level);
        }
        Claim("Button_Reward");
        Assert.False(_game.IsShown("Button_Box"));
        var well = BuildingSys.GetInstance().GetBuildingData(crystalWell, -1)!.IndexId;
        for (var time = 0; time < 3; time++)
        {
            PassTime(400);
            _game.Until(() => ResourceBuildingSys.GetInstance().CollectResource(well) == 0);
            WaitForServer();
        }
        Claim("Button_Reward");
        Claim("Button_Box");
        SevenQuestSys.GetInstance().RequestDayReward(1);
        SevenQuestSys.GetInstance().RequestUltimate();
        WaitForServer();
        Assert.False(_game.IsShown(_rewards) || _game.IsShown("Button_Box"));
    }

    [Fact]
    public void First_week_has_new_quests_and_one_gift_a_day()
    {
        ReachLevel(3);
        Open(_firstWeek);
        Claim("Button_Reward");
        var gems = Gems;
        _game.Press("Button_Gift");
        Claim("Btn_Buy");
        Assert.True(Gems < gems);
        Assert.False(_game.IsShown("Button_Gift"));
        SevenQuestSys.GetInstance().RequestBuy7DayGift(0);
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1") == MessagePanelMgr.GetRefusalText(1), "the refusal");

        const string ofTomorrow = "Raise the crystal well to level 7";
        _game.Press("SevenDayButton2");
        _game.Pass(0.5);
        Assert.NotEqual(ofTomorrow, _game.TextOf("Text_Comment"));
        PassDays(1);
        _game.Until(() => SevenQuestSys.GetInstance().GetDayId() == 1);
        _game.Press("SevenDayButton2");
        _game.Until(() => _game.TextOf("Text_Comment") == ofTomorrow);
    }

    [Fact]
    public void Online_time_gifts_can_be_claimed_or_arrive_by_mail()
    {
        Open(_firstWeek);
        PassTime(310);
        _game.Until(Activities.HasOnlineReward);
        Activities.RequestOnlineReward(2); // too early
        Claim("Btn_Claim");
        Assert.True(Activities.GetTimeGiftRewardFlag(1));
        Assert.False(Activities.GetTimeGiftRewardFlag(2) || Activities.HasOnlineReward());

        PassDays(8);
        Assert.True(_game.IsShown("CheckinItem_0")); // the next page replaces the first week, which is over
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centre));
        Open(_month);
        _game.Until(() => !_game.IsShown(_firstWeek) && SevenQuestSys.GetInstance().GetServerQuestStatus() == 0);
        const int leftBehind = 685113;
        Assert.False(Activities.HasOnlineReward());
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.FirstOrDefault(static mail => mail.Name == leftBehind)?.ItemData.Count == 4);
    }

    [Fact]
    public void Notice_board_gives_each_gift_once_and_opens_features()
    {
        Open(_news);
        Assert.Equal("A warm welcome", _game.TextOf("Text_Title"));
        var gems = Gems;
        Claim("Button_Reward");
        Assert.Equal(gems + 50, Gems);
        // The reward has been claimed, so the button is grey.
        Assert.Equal((true, "Claim"), (ActivityBulletinSys.GetInstance().CheckReward(1), _game.TextOf("Button_Reward")));
        ActivityBulletinSys.GetInstance().RequestReward(1);
        WaitForServer();
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.Equal((gems + 50, 2), (Gems, Activities.loginTimes));

        ReachLevel(8); // opens the rankings
        Open(_news);
        // The reward has been claimed, so the button is grey.
        Assert.Equal((true, "Claim"), (ActivityBulletinSys.GetInstance().CheckReward(1), _game.TextOf("Button_Reward")));
        PassDays(2); // the builders' holiday begins while the notice board is open
        _game.Until(static () => ActivityBulletinSys.GetInstance().HasReward(), "the new notice");
        ActivityBulletinSys.GetInstance().RequestLoad();
        Assert.False(ActivityBulletinSys.GetInstance().HasReward()); // the server hasn't sent yet which rewards are claimed
        _game.Pass(1);
        _game.Press("Item3"); // the notice about the rankings
        _game.Press("Button_Reward");
        _game.Until(() => _game.IsShown("RankPanel(Clone)"));
    }

    [Fact]
    public void Notices_are_filtered_by_time_platform_and_account()
    {
        var now = SysMgr.GetInstance().GetUTCTime();
        var page = new NOTICE_PAGE { FilterId = { Player.GetUserId() + 1 } };
        Add(1, 5, now, now + 10);
        Add(2, 9, now - 10, now + 10);
        Add(3, 7, now - 10, now + 10, platform: 1);
        Add(4, 8, now + 10, now + 20);
        Add(5, 8, now - 10, now);
        Add(6, 8, now - 10, now + 10, platform: 2);
        Add(7, 8, now - 10, now + 10, forSome: 1);
        _game.Server!.Game.Send(new MSG_RESP_NOTICE_CONFIG_LOAD { Page = page });
        _game.Until(() => ActivityBulletinSys.GetInstance().BulletinList.Count > 0);
        Assert.Equal([2u, 3u, 1u], ActivityBulletinSys.GetInstance().BulletinList.Select(static notice => notice.Id));

        var isTold = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_Bulletin_Load, (_, _, _) => isTold = true);
        _game.Server.Game.Send(new MSG_RESP_NOTICE_LOAD());
        _game.Server.Game.Send(new MSG_RESP_NOTICE_CONFIG_LOAD()); // without a page
        _game.Until(() => isTold, "that the notices are there");
        Assert.Equal(3, ActivityBulletinSys.GetInstance().BulletinList.Count);
        Assert.NotNull(ActivityBulletinSys.GetInstance().GetBulletin(2));

        void Add(uint id, uint order, ulong start, ulong end, uint platform = 0, uint forSome = 0) => page.Content.Add(
            id, new NOTICE_CONTENT { Id = id, NumberId = order, StartTime = start, EndTime = end, Platform = platform, FilterAccount = forSome });
    }

    [Fact]
    public void First_top_up_brings_a_gift_on_three_days()
    {
        Open(_topUp);
        _game.Press("Button_GoTo"); // the mall is still closed
        _game.Pass(1);
        Assert.True(_game.IsShown(_centre));
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centre));

        ReachLevel(4);
        UIMgr.instance.OpenPanel<FirstChargePanel>().InitFirstChargeReward();
        Assert.Equal("Top up", _game.TextOf("Button_GoTo"));
        _game.Pass(1);
        _game.Press("Button_GoTo");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.Press(Key.Escape);
        _game.Pass(1);
        _game.Press("Btn_FirstCharge");
        _game.Until(() => _game.IsShown(_centre));
        _game.Press("Button_GoTo");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        using var order = new WebRequest($"{BuildSettings.Get("StoreServer")}/order?number={Guid.NewGuid()}&user={Player.GetUserId()}&product=1001", "POST").Send();
        _game.Until(Activities.CheckFirstRecharge);
        _game.Pass(1);
        UIMgr.instance.CloseAll(false);
        _game.Pass(1);

        Open(_topUp);
        for (var day = 1; day <= 3; day++)
        {
            _game.Until(Activities.CheckFirstRecharge);
            Claim("Button_GoTo");
            Activities.RequestGetFirestRechargeReward();
            WaitForServer();
            Assert.Equal(-day - 1, Activities.FirstRechargeFlag);
            PassDays(1);
        }
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("Btn_FirstCharge"));
    }

    [Fact]
    public void Survey_account_binding_and_rating_give_gems_once()
    {
        BuildSettings.Set("Investigate_URL", "a page without a browser");
        ReachLevel(7);
        var gems = Gems;
        _game.Press("Button_Investigate");
        _game.Until(() => _game.IsShown("Button_OK"));
        _game.Press("Button_OK");
        _game.Until(() => _game.IsShown("Button_Investigate") && _game.TextOf("Text_Investigate") == "Your reward");
        Claim("Button_Investigate");
        Assert.Equal(gems + 50, Gems);
        Assert.False(_game.IsShown("Button_Investigate"));

        Assert.False(_game.IsShown("Btn_AccountBindReward")); // this platform has no accounts
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, 1, null);
        _game.Pass(0.5);
        Claim("Btn_AccountBindReward");
        Assert.Equal(gems + 80, Gems);
        Assert.False(_game.IsShown("Btn_AccountBindReward"));

        Sys.Guide.GuideSys.GetInstance().RequestGetRatingReward();
        Sys.Guide.GuideSys.GetInstance().RequestGetRatingReward();
        _game.Until(() => _game.IsShown(_rewards));
        _game.Pass(1);
        Assert.Equal(gems + 110, Gems);
    }

    [Fact]
    public void Activity_centre_opens_at_login_unless_hidden_for_today()
    {
        Load();
        Assert.False(_game.IsShown(_centre));
        Train();
        Load();
        Assert.True(_game.IsShown(_centre));
        _game.Press("Toggle");
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown(_centre));
        Load();
        Assert.False(_game.IsShown(_centre));
        PassDays(1);
        Train(); // the real state, which the server has sent again on the new day
        Load();
        Assert.True(_game.IsShown(_centre));

        void Train()
        {
            _game.Server!.Game.Send(new MSG_RESP_KING_EXPEDITION_INFO { Data = new() { NoviceDuplicateIndex = 2 } });
            _game.Until(static () => Sys.KingExpedition.KingExpeditionSys.GetInstance().GetKingExpeditionData()!.NoviceDuplicateIndex == 2);
        }

        void Load()
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LoadGame, 0, null);
            _game.Pass(1);
        }
    }

    /// <summary>Waits until the server has answered all earlier requests. It answers them in order.</summary>
    private void WaitForServer()
    {
        var isAnswered = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_LoadList, (_, _, _) => isAnswered = true);
        Activities.RequestLoadActivityList();
        _game.Until(() => isAnswered);
        _game.Pass(0.1);
    }

    /// <summary>Lets some days pass. The game notices this within half a minute.</summary>
    private void PassDays(int days)
    {
        PassTime(days * _aDay);
        _game.Pass(12);
    }

    /// <summary>Lets time pass, and waits until the game's clock has followed.</summary>
    private void PassTime(int seconds)
    {
        _game.Clock.Pass(seconds);
        _game.Pass(15);
        _game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > _game.Clock.Seconds - 30);
    }

    private void Open(string tab)
    {
        _game.Press("Button_Activity");
        _game.Until(() => _game.IsShown(_centre) && _game.IsShown(tab));
        _game.Press(tab);
        _game.Pass(1);
    }

    private void Claim(string control)
    {
        _game.Until(() => _game.IsShown(control));
        _game.Press(control);
        _game.Until(() => _game.IsShown(_rewards));
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown(_rewards));
    }

    /// <summary>Raises the player to a level and closes the panels that open because of it.</summary>
    private void ReachLevel(int level)
    {
        _game.ReachLevel(level);
        _game.CloseNewPanels();
    }
}
