using AccountMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;

namespace Vantor.Tests.Shop;

/// <summary>Tests the passes for the arenas and for the player's level, and what a higher class in the arena adds to the mall.</summary>
public sealed class PassTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    private static BattlePassSys Passes => BattlePassSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Feature.RaidPass, "Btn_Type3/RedPoint_ArenaRankPass", 10)]
    [InlineData(Feature.PeakArenaPass, "Btn_Type4/RedPoint_TopArenaPass", 20)]
    public void Arena_pass_mails_unclaimed_rewards_after_the_season(FunctionOpenType feature, string flag, int firstGems)
    {
        const int seasonEndedText = 697000; // the title of the mail
        var isForRaids = feature == Feature.RaidPass;
        ReachLevel14();
        SysMgr.GetInstance().SendGMCommand("points 1 3150"); // opens the Peak Arena, which has number 1, by giving the player 3150 points in it
        _game.Pass(1);
        Assert.Equal(0, Passes.topArenaPassInfo?.StartTm ?? 0); // its pass only opens at level 18
        _game.ReachLevel(18);
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"), "the new buildings");
        ClosePanels();
        OpenFunction(feature);
        Assert.True(_game.IsShown(flag));
        var (gift, count) = GiftOf(StepsOf(isForRaids).First());
        count += CountOf(gift);
        Claim("Item0/Btn_Receive"); // the first step needs no points
        Assert.Equal(count, CountOf(gift));

        var gems = Gems;
        Buy();
        Claim("Item0/Btn_Receive");
        Assert.Equal(gems + firstGems, Gems);
        Action<int, int> claim = isForRaids ? Passes.RequestArenaRankPassGetReward : Passes.RequestTopArenaPassGetReward;
        claim(1, BattlePassSys.Free + BattlePassSys.Premium); // refused: not reached yet
        claim(0, BattlePassSys.Free + BattlePassSys.Premium); // refused: already claimed
        _game.Pass(1);
        Assert.Equal((count, gems + firstGems), (CountOf(gift), Gems));
        Assert.False(_game.IsShown(flag));

        // After the season's end, unclaimed rewards arrive by mail. Both passes have two steps reached, and one step is claimed.
        var waiting = StepsOf(isForRaids).Take(2).Skip(1).Concat(StepsOf(!isForRaids).Take(2)).Select(GiftOf).Order().ToArray();
        const int pointsForSecondStep = 500; // in raids
        const int winsForSecondStep = 5; // in the Peak Arena
        _game.Server!.Game.ChangePlayer(User, static player => (player.PlunderArena.MaxSeasonPoint, player.PeakPass.WinCnt) = (pointsForSecondStep, winsForSecondStep));
        _game.Clock.Pass(28 * 86_400);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.False(isForRaids ? Passes.isArenaRankPayed : Passes.isTopArenaPayed);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);
        var mails = MailSys.GetInstance().GetMailList()!.MailData.Where(static mail => mail.Name == seasonEndedText).ToList();
        // In lists of rewards, the id of a resource is its negated type.
        (int Id, long Count)[] left = [.. mails.SelectMany(static mail => mail.ResourceData).Select(static part => (-part.ResourceType, (long)part.Count)),
            .. mails.SelectMany(static mail => mail.ItemData).Select(static part => ((int)part.ItemId, (long)part.Count))];
        Assert.Equal(waiting, left.Where(part => waiting.Any(gift => gift.Id == part.Id)).Order());
        Assert.Contains((-(int)ResourceType.RT_Gem, 2 * firstGems), left); // the premium reward of the second step
    }

    [Fact]
    public void Premium_level_gifts_are_claimed_once_per_level()
    {
        ReachLevel14();
        OpenFunction(Feature.LevelGifts);
        _game.Pass(1);
        Assert.False(_game.IsShown("Btn_Type1")); // the tab of the level gifts is always hidden
        var gems = Gems;
        Buy();
        Claim("Item0/Btn_Receive");
        Assert.Equal(gems + 24, Gems);
        LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(1, BattlePassSys.Premium); // refused: already claimed
        LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(14, BattlePassSys.Premium); // refused: needs level 15
        for (var gift = 2; gift <= 13; gift++)
        {
            LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(gift, BattlePassSys.Premium);
            _game.Until(() => (LordLvGiftSys.GetInstance().lordLvGiftInfo!.PayRewardFlag & (1UL << gift)) != 0);
        }
        Assert.Equal(gems + Enumerable.Range(0, 13).Sum(static step => 24 + (2 * step)), Gems);
        Assert.False(LordLvGiftSys.GetInstance().showRedPoint);

        _game.ReachLevel(15);
        _game.Until(static () => LordLvGiftSys.GetInstance().showRedPoint);
    }

    [Fact]
    public void Pass_opens_from_the_arena_although_level_gifts_can_be_claimed()
    {
        ReachLevel14();
        OpenFunction(Feature.LevelGifts);
        Buy();
        ClosePanels();
        OpenFunction(Feature.RaidPass);
        Claim("Item0/Btn_Receive");
        _game.Until(static () => LordLvGiftSys.GetInstance().showRedPoint && !Passes.showRedPoint);
        ClosePanels();
        OpenFunction(Feature.RaidPass);
        Assert.Equal((true, false), (_game.IsShown("AR_BP_Content"), _game.IsShown("LLG_Content")));
    }

    [Fact]
    public void Pass_tab_shows_the_only_available_pass()
    {
        _game.ReachLevel(5);
        _game.Until(() => _game.IsShown("AccountUpgradeTip(Clone)"));
        ClosePanels();
        OpenFunction(Feature.LevelGifts);
        Assert.True(_game.IsShown("LLG_Content"));
        ClosePanels();
        _game.Clock.Pass(6 * 86_400); // the pass for activity opens after some days
        _game.Pass(2);
        ClosePanels();
        OpenFunction(Feature.Mall);
        _game.Press("Button_Tab7");
        _game.Until(() => _game.IsShown("BP_Content"));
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
        var pass = SchemeMgr.singleton.GetBattlePassInfoMgr().GetBattlePassInfo(BattlePassSys.bpType)!;
        _game.Server!.Game.Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = new() { StartTm = SysMgr.Now - pass.TimeValue1 + 10, CurValue = (uint)pass.PointList[1].Point } });
        _game.Until(() => _game.IsShown(dot));
        _game.Clock.Pass(11);
        _game.Until(() => !_game.IsShown(dot));
    }

    [Fact]
    public void Higher_arena_class_brings_gifts_and_arena_coins_buy_goods()
    {
        ReachLevel14();
        _game.Server!.Game.ChangePlayer(User, static player => player.PlunderArena.SeasonPoint = player.PlunderArena.MaxSeasonPoint = 5000);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Pass(1);
        Assert.Equal(6, MallSys.GetInstance().GetGemGifts().Count);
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

    private void Buy()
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
