using AccountMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;

namespace Vantor.Tests.Shop;

/// <summary>
/// Tests the passes in the mall: one for activity, and two arena passes, for raids and for the Peak Arena. Each step of a pass has a free reward and a
/// premium reward.
/// </summary>
/// <remarks>The page of the passes also shows the level gifts, which aren't a pass.</remarks>
public sealed class PassTests : IDisposable
{
    private const int _secondsADay = 86_400;

    /// <summary>The item that the raid pass gives for free: one for the first step, two for the second.</summary>
    private const int _goldHarvest = 5041;

    /// <summary>The item that the Peak Arena's pass gives for free: one for each of the first two steps.</summary>
    private const int _heroBox = 5204;

    private readonly TestGame _game = TestGame.Playing();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    private static LordLvGiftSys LevelGifts => LordLvGiftSys.GetInstance();

    public void Dispose() => _game.Dispose();

    /// <param name="dot">The red dot on the tab of the pass.</param>
    /// <param name="freeItem">The item that is the free reward of the first step.</param>
    /// <param name="premiumGems">The gems that are the premium reward of the first step.</param>
    [Theory]
    [InlineData(Feature.RaidPass, "Btn_Type3/RedPoint_ArenaRankPass", _goldHarvest, 10)]
    [InlineData(Feature.PeakArenaPass, "Btn_Type4/RedPoint_TopArenaPass", _heroBox, 20)]
    public void Rewards_of_an_arena_pass_are_claimed_once(FunctionOpenType pass, string dot, int freeItem, int premiumGems)
    {
        const int bothRewards = BattlePassSys.Free + BattlePassSys.Premium;
        OpenArenaPass(pass);
        Assert.True(_game.IsShown(dot));
        var (items, gems) = (ItemSys.GetInstance().GetItemCount(freeItem), Gems);

        ClaimFirstReward();
        Assert.Equal((items + 1, gems), (ItemSys.GetInstance().GetItemCount(freeItem), Gems));
        BuyPremium();
        ClaimFirstReward();
        Assert.Equal((items + 1, gems + premiumGems), (ItemSys.GetInstance().GetItemCount(freeItem), Gems));

        Action<int, int> claim = pass == Feature.RaidPass ? Passes.RequestArenaRankPassGetReward : Passes.RequestTopArenaPassGetReward;
        claim(0, bothRewards); // refused: the rewards of the first step are already claimed
        claim(1, bothRewards); // refused: the player hasn't reached the second step
        _game.Pass(1);
        Assert.Equal((items + 1, gems + premiumGems), (ItemSys.GetInstance().GetItemCount(freeItem), Gems));
        Assert.False(_game.IsShown(dot));
    }

    /// <summary>The player reaches two steps of both arena passes, but only claims the first step of one pass.</summary>
    /// <param name="pass">The pass whose first step is claimed, and whose premium rewards are bought.</param>
    /// <param name="goldHarvests">Number of gold harvests that come by mail.</param>
    /// <param name="heroBoxes">Number of hero boxes that come by mail.</param>
    /// <param name="gems">The gems that come by mail: 65 of free rewards, and the premium reward of this pass's second step.</param>
    [Theory]
    [InlineData(Feature.RaidPass, 2, 1 + 1, 65 + 20)] // unclaimed: the second step of the raid pass, and both steps of the Peak Arena's pass
    [InlineData(Feature.PeakArenaPass, 1 + 2, 1, 65 + 40)] // unclaimed: both steps of the raid pass, and the second step of the Peak Arena's pass
    public void Unclaimed_rewards_arrive_by_mail_when_the_season_ends(FunctionOpenType pass, int goldHarvests, int heroBoxes, int gems)
    {
        const int seasonEndedText = 697000; // the subject of the mail
        const int pointsForSecondStep = 500; // in raids
        const int winsForSecondStep = 5; // in the Peak Arena
        OpenArenaPass(pass);
        ClaimFirstReward();
        BuyPremium();
        ClaimFirstReward();
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player =>
        {
            player.PlunderArena.MaxSeasonPoint = pointsForSecondStep;
            player.PeakPass.WinCnt = winsForSecondStep;
        });

        _game.Clock.Pass(28 * _secondsADay); // the season ends
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.False(pass == Feature.RaidPass ? Passes.isArenaRankPayed : Passes.isTopArenaPayed); // the premium rewards of the new season aren't bought yet

        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
        var mails = MailSys.GetInstance().GetMailList()!.MailData.Where(static mail => mail.Name == seasonEndedText).ToList();
        Assert.Equal((goldHarvests, heroBoxes), (CountInMails(_goldHarvest), CountInMails(_heroBox)));
        Assert.Equal(gems, mails.SelectMany(static mail => mail.ResourceData).Where(static part => part.ResourceType == (int)ResourceType.RT_Gem).Sum(static part => part.Count));

        int CountInMails(int item) => mails.SelectMany(static mail => mail.ItemData).Where(part => part.ItemId == item).Sum(static part => (int)part.Count);
    }

    /// <summary>The player buys the premium rewards first, because the Peak Arena's pass shows another hint without them.</summary>
    [Theory]
    [InlineData(Feature.RaidPass)]
    [InlineData(Feature.PeakArenaPass)]
    public void Hint_says_when_every_reward_is_reached(FunctionOpenType pass)
    {
        const int enoughForLastStep = 10_000; // raid points, and victories in the Peak Arena
        OpenArenaPass(pass);
        BuyPremium();
        Assert.Equal("Play on to reach the next reward.", _game.TextOf("Text_Tips"));

        PlunderArenaSys.GetInstance().GetPlunderArenaData()!.MaxSeasonPoint = enoughForLastStep;
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.PeakPass.WinCnt = enoughForLastStep);
        ClaimFirstReward();
        Assert.Equal("You have reached every reward!", _game.TextOf("Text_Tips"));
    }

    [Fact]
    public void Pass_of_the_Peak_Arena_needs_level_18()
    {
        ReachLevel(14);
        OpenPeakArena();
        Assert.False(Passes.CheckOpened(BattlePassType.TopArena));
        ReachLevel(18);
        Assert.True(Passes.CheckOpened(BattlePassType.TopArena));
    }

    [Fact]
    public void Level_gifts_open_at_the_first_gift_if_none_can_be_claimed()
    {
        ReachLevel(14);
        _game.Until(static () => !LevelGifts.showRedPoint); // the message about the new level has claimed the gifts
        OpenInMall(Feature.LevelGifts);
        Assert.Equal("Lv.2", _game.TextOf("Item0/Text_Lv")); // the first visible one
    }

    /// <summary>
    /// Each level from 2 on has a free gift and a premium gift. The premium gift contains 24 gems at level 2, and 2 more at each further level.
    /// </summary>
    [Fact]
    public void Premium_level_gifts_are_claimed_once_per_level()
    {
        const int lastGift = 13; // the gift for level 14, because gift 1 is for level 2
        ReachLevel(14);
        OpenInMall(Feature.LevelGifts);
        _game.Pass(1);
        Assert.False(_game.IsShown("Btn_Type1")); // the level gifts have no visible tab: links from other screens open them
        var gems = Gems;
        BuyPremium();
        ClaimFirstReward();
        Assert.Equal(gems + 24, Gems);

        LevelGifts.RequestLordLvGiftGetReward(1, BattlePassSys.Premium); // refused: the first gift is already claimed
        LevelGifts.RequestLordLvGiftGetReward(lastGift + 1, BattlePassSys.Premium); // refused: this gift needs level 15
        for (var gift = 2; gift <= lastGift; gift++)
        {
            LevelGifts.RequestLordLvGiftGetReward(gift, BattlePassSys.Premium);
            _game.Until(() => (LevelGifts.lordLvGiftInfo!.PayRewardFlag & (1UL << gift)) != 0); // the flag of a claimed gift
        }
        Assert.Equal(gems + Enumerable.Range(0, lastGift).Sum(static index => 24 + (2 * index)), Gems);
        Assert.False(LevelGifts.showRedPoint);

        _game.ReachLevel(15);
        _game.Until(static () => LevelGifts.showRedPoint);
    }

    /// <summary>The page normally opens with the level gifts if nothing else can be claimed. From the arena, it must open with the raid pass.</summary>
    [Fact]
    public void Pass_opens_from_the_arena_although_only_level_gifts_can_be_claimed()
    {
        ReachLevel(14);
        OpenInMall(Feature.LevelGifts);
        BuyPremium();
        _game.ClosePanels();
        OpenInMall(Feature.RaidPass);
        ClaimFirstReward();
        _game.Until(static () => LevelGifts.showRedPoint && !Passes.showRedPoint); // only level gifts are left to claim
        _game.ClosePanels();

        OpenInMall(Feature.RaidPass);

        Assert.True(_game.IsShown("AR_BP_Content")); // the raid pass
        Assert.False(_game.IsShown("LLG_Content")); // the level gifts
    }

    /// <summary>At level 5, the page has only the level gifts at first. The activity pass opens after some days.</summary>
    [Fact]
    public void Activity_pass_appears_as_soon_as_it_is_open_and_gives_its_rewards()
    {
        _game.ReachLevel(5);
        _game.Until(() => _game.IsShown("AccountUpgradeTip(Clone)"));
        _game.ClosePanels();
        OpenInMall(Feature.LevelGifts);
        Assert.False(Passes.HasPass);
        Assert.True(_game.IsShown("LLG_Content")); // the level gifts
        _game.ClosePanels();

        _game.Clock.Pass(6 * _secondsADay);
        _game.Pass(2);
        _game.ClosePanels();
        OpenInMall(Feature.Mall);
        _game.Press("Button_Tab7"); // the page of the passes
        _game.Until(() => _game.IsShown("BP_Content")); // the activity pass

        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.Pass.CurValue = 10_000); // enough for every step
        Passes.RequestBattlePassInfo();
        _game.Until(static () => Passes.battlePassInfo!.CurValue == 10_000);
        _game.Press("Item0/Btn_Receive");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        _game.Pass(1);
        Assert.Equal("1", _game.TextOf("RewardTip(Clone)/Text_Num")); // each later step gives one more
        _game.Press(Key.Escape);
        _game.Pass(1);
        _game.Press("Btn_Collect"); // claims all others
        _game.Until(() => !_game.IsShown("Btn_Collect"));
    }

    [Fact]
    public void Red_dot_of_the_activity_pass_disappears_when_its_season_ends()
    {
        const string dot = "Btn_Type2/RedPoint_BattlePass";
        ReachLevel(14);
        _game.Clock.Pass(6 * _secondsADay); // until the activity pass is open
        _game.Pass(2);
        _game.ClosePanels();
        OpenInMall(Feature.RaidPass); // opens the page with the tabs of all passes

        var pass = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;
        var seasonSeconds = pass.TimeValue1;
        var pointsForSecondStep = (uint)pass.PointList[1].Point;
        var endingPass = new ST_REWARD_TOKEN { StartTm = SysMgr.Now - seasonSeconds + 10, CurValue = pointsForSecondStep }; // ends in ten seconds
        _game.Server!.Game.Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = endingPass });
        _game.Until(() => _game.IsShown(dot)); // the second step can be claimed
        _game.Clock.Pass(11);
        _game.Until(() => !_game.IsShown(dot));
    }

    /// <summary>Opens the pass for raids or for the Peak Arena in the mall.</summary>
    private void OpenArenaPass(FunctionOpenType pass)
    {
        ReachLevel(14);
        OpenPeakArena();
        ReachLevel(18); // unlocks the Peak Arena's pass
        OpenInMall(pass);
    }

    /// <summary>Gives the player the points with which the Peak Arena opens.</summary>
    private void OpenPeakArena()
    {
        SysMgr.GetInstance().SendGMCommand("points 1 3150"); // 1 stands for the Peak Arena
        _game.Pass(1);
    }

    /// <summary>Raises the player to a level that brings new buildings, and closes the panels that announce them.</summary>
    private void ReachLevel(int level)
    {
        _game.ReachLevel(level);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"), "the new buildings");
        _game.ClosePanels();
    }

    /// <summary>Opens a feature that is part of the mall, as a link from another screen does.</summary>
    private void OpenInMall(FunctionOpenType feature)
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)feature, null);
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.Pass(1);
    }

    /// <summary>Buys the premium rewards of the pass that is shown, or the premium level gifts.</summary>
    private void BuyPremium()
    {
        _game.Press("Btn_Premium");
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"));
        _game.Press("Btn_Ok");
        _game.Until(() => !_game.IsShown("Btn_Premium"));
        _game.Pass(1);
    }

    /// <summary>Claims the reward in the first row. This is the free reward at first, and the premium reward once the premium rewards are bought.</summary>
    private void ClaimFirstReward()
    {
        _game.Press("Item0/Btn_Receive");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        UIMgr.instance.CloseFirstPanel();
        _game.Pass(1);
    }
}
