using AccountMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;

namespace Vantor.Tests.Shop;

/// <summary>Tests the passes in the mall, and the goods that depend on the arenas.</summary>
/// <remarks>
/// A pass has steps, each with a free and a premium reward. There is one for activity, one for raids and one for the Peak Arena, with the tabs Btn_Type2
/// to Btn_Type4. The level gifts work like a pass, but have no tab: theirs, Btn_Type1, is always hidden.
/// </remarks>
public sealed class PassTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    public void Dispose() => _game.Dispose();

    /// <param name="dot">The red dot on the tab of the pass.</param>
    /// <param name="premiumGems">The premium reward of the first step.</param>
    [Theory]
    [InlineData(Feature.RaidPass, "Btn_Type3/RedPoint_ArenaRankPass", 10)]
    [InlineData(Feature.PeakArenaPass, "Btn_Type4/RedPoint_TopArenaPass", 20)]
    public void Rewards_of_an_arena_pass_are_claimed_once(FunctionOpenType feature, string dot, int premiumGems)
    {
        var isForRaids = feature == Feature.RaidPass;
        OpenArenaPass(feature);
        Assert.True(_game.IsShown(dot));
        var (gift, count) = GiftOf(StepsOf(isForRaids).First());
        count += CountOf(gift);
        Claim("Item0/Btn_Receive"); // the first step needs no points
        Assert.Equal(count, CountOf(gift));

        var gems = Gems;
        BuyPremium();
        Claim("Item0/Btn_Receive");
        Assert.Equal(gems + premiumGems, Gems);
        Action<int, int> claim = isForRaids ? Passes.RequestArenaRankPassGetReward : Passes.RequestTopArenaPassGetReward;
        claim(1, BattlePassSys.Free + BattlePassSys.Premium); // refused: not reached yet
        claim(0, BattlePassSys.Free + BattlePassSys.Premium); // refused: already claimed
        _game.Pass(1);
        Assert.Equal((count, gems + premiumGems), (CountOf(gift), Gems));
        Assert.False(_game.IsShown(dot));
    }

    /// <summary>The player reaches two steps of both arena passes, but claims only the first step of one pass before the season ends.</summary>
    /// <param name="premiumGems">The premium reward of the second step.</param>
    [Theory]
    [InlineData(Feature.RaidPass, 20)]
    [InlineData(Feature.PeakArenaPass, 40)]
    public void Unclaimed_rewards_of_arena_passes_arrive_by_mail(FunctionOpenType feature, int premiumGems)
    {
        const int seasonEndedText = 697000; // the title of the mail
        const int pointsForSecondStep = 500; // in raids
        const int winsForSecondStep = 5; // in the Peak Arena
        var isForRaids = feature == Feature.RaidPass;
        OpenArenaPass(feature);
        Claim("Item0/Btn_Receive");
        BuyPremium();
        Claim("Item0/Btn_Receive");
        _game.Server!.Game.ChangePlayer(User, static player => (player.PlunderArena.MaxSeasonPoint, player.PeakPass.WinCnt) = (pointsForSecondStep, winsForSecondStep));

        _game.Clock.Pass(28 * 86_400); // the season ends
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.False(isForRaids ? Passes.isArenaRankPayed : Passes.isTopArenaPayed);

        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
        var mails = MailSys.GetInstance().GetMailList()!.MailData.Where(static mail => mail.Name == seasonEndedText).ToList();
        // In lists of rewards, the id of a resource is its negated type.
        (int Id, long Count)[] received = [.. mails.SelectMany(static mail => mail.ResourceData).Select(static part => (-part.ResourceType, (long)part.Count)),
            .. mails.SelectMany(static mail => mail.ItemData).Select(static part => ((int)part.ItemId, (long)part.Count))];
        var unclaimed = StepsOf(isForRaids).Skip(1).Take(1).Concat(StepsOf(!isForRaids).Take(2)).Select(GiftOf).Order().ToArray();
        Assert.Equal(unclaimed, received.Where(part => unclaimed.Any(gift => gift.Id == part.Id)).Order());
        Assert.Contains((-(int)ResourceType.RT_Gem, premiumGems), received);
    }

    [Fact]
    public void Premium_level_gifts_are_claimed_once_per_level()
    {
        ReachLevel14();
        OpenFunction(Feature.LevelGifts);
        _game.Pass(1);
        Assert.False(_game.IsShown("Btn_Type1"));
        var gems = Gems;
        BuyPremium();
        Claim("Item0/Btn_Receive");
        Assert.Equal(gems + 24, Gems);
        LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(1, BattlePassSys.Premium); // refused: already claimed
        LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(14, BattlePassSys.Premium); // refused: needs level 15
        for (var gift = 2; gift <= 13; gift++) // the others, up to level 14
        {
            LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(gift, BattlePassSys.Premium);
            _game.Until(() => (LordLvGiftSys.GetInstance().lordLvGiftInfo!.PayRewardFlag & (1UL << gift)) != 0);
        }
        Assert.Equal(gems + Enumerable.Range(0, 13).Sum(static step => 24 + (2 * step)), Gems); // 24 gems, 26 gems and so on
        Assert.False(LordLvGiftSys.GetInstance().showRedPoint);

        _game.ReachLevel(15);
        _game.Until(static () => LordLvGiftSys.GetInstance().showRedPoint);
    }

    [Fact]
    public void Pass_opens_from_the_arena_although_level_gifts_can_be_claimed()
    {
        ReachLevel14();
        OpenFunction(Feature.LevelGifts);
        BuyPremium();
        ClosePanels();
        OpenFunction(Feature.RaidPass);
        Claim("Item0/Btn_Receive");
        _game.Until(static () => LordLvGiftSys.GetInstance().showRedPoint && !Passes.showRedPoint);
        ClosePanels();
        OpenFunction(Feature.RaidPass);
        Assert.Equal((true, false), (_game.IsShown("AR_BP_Content"), _game.IsShown("LLG_Content")));
    }

    /// <summary>Players of level 5 get the activity pass after some days. The passes for the arenas need higher levels.</summary>
    [Fact]
    public void Page_of_the_passes_shows_the_only_open_pass()
    {
        _game.ReachLevel(5);
        _game.Until(() => _game.IsShown("AccountUpgradeTip(Clone)"));
        ClosePanels();
        OpenFunction(Feature.LevelGifts);
        Assert.True(_game.IsShown("LLG_Content"));
        ClosePanels();
        _game.Clock.Pass(6 * 86_400);
        _game.Pass(2);
        ClosePanels();
        OpenFunction(Feature.Mall);
        _game.Press("Button_Tab7"); // the passes
        _game.Until(() => _game.IsShown("BP_Content")); // the activity pass
    }

    [Fact]
    public void Red_dot_of_a_pass_disappears_when_its_season_ends()
    {
        const string dot = "Btn_Type2/RedPoint_BattlePass";
        ReachLevel14();
        _game.Clock.Pass(6 * 86_400);
        _game.Pass(2);
        ClosePanels();
        OpenFunction(Feature.RaidPass);
        // The season ends in ten seconds. The player can claim the second step.
        var pass = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;
        _game.Server!.Game.Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = new() { StartTm = SysMgr.Now - pass.TimeValue1 + 10, CurValue = (uint)pass.PointList[1].Point } });
        _game.Until(() => _game.IsShown(dot));
        _game.Clock.Pass(11);
        _game.Until(() => !_game.IsShown(dot));
    }

    [Fact]
    public void Mall_sells_gifts_for_the_arena_class_and_goods_for_arena_coins()
    {
        ReachLevel14();
        _game.Server!.Game.ChangePlayer(User, static player => player.PlunderArena.SeasonPoint = player.PlunderArena.MaxSeasonPoint = 5000);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Pass(1);
        Assert.Equal(6, MallSys.GetInstance().GetGemGifts().Count); // each class has six gifts of its own
        var gift = MallSys.GetInstance().GetGemGifts()[0].GiftId;
        ActivitySys.GetInstance().RequestBuyDailyGift(gift);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(gift)!.ItemLsit[0].ItemId) == 1);
        _game.Pass(0.5); // the answer comes after the goods, and an open mall would show them as rewards

        TestGame.Give(ResourceType.RT_Arena, 2000);
        OpenFunction(Feature.ArenaShop);
        _game.Press("Btn_Type2"); // the friends' shop is shown first
        _game.Until(() => _game.IsShown("Weekly1"));
        _game.Press("Weekly1");
        _game.Until(() => _game.IsShown("Button_Purchase"));
        _game.Press("Button_Purchase");
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Arena] < 2000);
    }

    /// <summary>Returns the rewards of each step of a pass.</summary>
    private static IEnumerable<List<BPReward>> StepsOf(bool isForRaids)
    {
        var tables = SchemeMgr.singleton.GetBattlePassInfoMgr();
        return isForRaids ? tables.aArenaPassInfoList._ArenaRankPassInfo.PointList.Select(static step => step.Rewards)
            : tables.aTopArenaPassInfoList._TopArenaPassInfo.PointList.Select(static step => step.Rewards);
    }

    /// <summary>Returns the free reward of a step: gold, or an item that gives the gold of an hour.</summary>
    private static (int Id, long Count) GiftOf(List<BPReward> step) => step.Where(static gift => gift.Type == 0).Select(static gift => (gift.Id, (long)gift.Num)).Single();

    /// <summary>Returns how much the player has of a reward: of a resource if its id is negative, otherwise of an item.</summary>
    private static long CountOf(int gift) => gift < 0 ? PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)(-gift)] : ItemSys.GetInstance().GetItemCount(gift);

    /// <summary>Opens the pass of an arena in the mall. For this, the player reaches level 18, at which the Peak Arena has its pass.</summary>
    private void OpenArenaPass(FunctionOpenType feature)
    {
        ReachLevel14();
        SysMgr.GetInstance().SendGMCommand("points 1 3150"); // opens the Peak Arena, which has number 1, by giving the player 3150 points in it
        _game.Pass(1);
        Assert.Equal(0, Passes.topArenaPassInfo?.StartTm ?? 0); // its pass only opens at level 18
        _game.ReachLevel(18);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"), "the new buildings");
        ClosePanels();
        OpenFunction(feature);
    }

    /// <summary>Raises the player to level 14 and closes the panels that announce it.</summary>
    private void ReachLevel14()
    {
        _game.ReachLevel(14);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"));
        ClosePanels();
    }

    private void ClosePanels()
    {
        UIMgr.instance.CloseAll();
        _game.Pass(1);
    }

    private void OpenFunction(FunctionOpenType feature)
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)feature, null);
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.Pass(1);
    }

    /// <summary>Unlocks the premium rewards of the pass that is shown.</summary>
    private void BuyPremium()
    {
        _game.Press("Btn_Premium");
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"));
        _game.Press("Btn_Ok");
        _game.Until(() => !_game.IsShown("Btn_Premium"));
        _game.Pass(1);
    }

    private void Claim(string button)
    {
        _game.Press(button);
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        UIMgr.instance.CloseFirstPanel();
        _game.Pass(1);
    }
}
