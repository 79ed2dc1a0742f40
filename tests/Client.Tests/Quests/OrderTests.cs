using QuestMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.Tests.Quests;

/// <summary>Tests orders, for which the player sends heroes away to earn rewards.</summary>
public sealed class OrderTests : IDisposable
{
    // Arguments of RequestRefreshOrderQuest: new orders for free, or for gems.
    private const int _freeRefresh = 0;
    private const int _paidRefresh = 1;

    private readonly TestGame _game = TestGame.Playing();

    public OrderTests()
    {
        foreach (var hero in SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfoListByType(HeroType.HT_ARMY)!)
        {
            SysMgr.GetInstance().SendGMCommand($"hero {hero.Id}");
        }
        TestGame.Give(ResourceType.RT_Gem, 1000);
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count >= 10 && PlayerSys.GetInstance().GetResource_Gemstone() >= 1000);
    }

    private static OrderQuestSys Orders => OrderQuestSys.GetInstance();

    private static REWARD_ORDER_INFO State => Orders.OrderQuestData!.Data;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Finished_order_pays_its_reward_and_raises_prestige()
    {
        Assert.Equal((1, 4), (State.PrestigeLevel, State.Data.Count));
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_AccountExp, 5000);
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerData().Level >= 9); // the tab of the orders isn't open at the first levels
        UIMgr.instance.OpenPanel<QuestPanel>().SetSelectedTab(QuestTabs.Orders);
        _game.Pass(0.5);
        _game.Press("Item1/Button_Go"); // the second order; the first one needs heroes with more stars
        _game.Pass(0.5);
        _game.Press("Button_Order"); // refused: no hero is chosen
        _game.Press("OrderHeroPanel(Clone)/Item0");
        _game.Press("Button_Order");
        _game.Until(static () => State.Data.Any(static order => order.StartTime > 0));
        _game.Pass(0.5);
        Assert.False(_game.IsShown("Item3/Button_Go")); // heroes are on their way, so the order is now the last one
        var order = State.Data.Single(static order => order.StartTime > 0);
        var hero = Assert.Single(order.HeroIds);
        Assert.True(Orders.HasOrder(hero));
        Assert.DoesNotContain(hero, HeroesFor(order)); // the other orders don't offer this hero
        Assert.False(Orders.HasReward());
        Orders.RequestOrderQuestReward(order.Id); // too early
        _game.Pass(0.5);
        Assert.Contains(order, State.Data);

        // The hero is away for the order's time. The reward can be claimed once.
        var info = InfoOf(order);
        _game.Clock.Pass(info.TimeLimit);
        _game.Until(Orders.HasReward);
        var gold = PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gold];
        _game.Pass(1);
        // Sets the number of completed orders, so that this one leads to prestige level 2.
        _game.Server.Game.Find(PlayerSys.GetInstance().GetUserId())!.KingdomOrders.CompleteCount =
            SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestRewardInfo(2)!.Num1 - 1;
        _game.Press("Item0/Button_Reward"); // finished orders come first in the list
        Orders.RequestOrderQuestReward(order.Id); // a second request, which must not pay again
        _game.Until(() => !Orders.HasOrder(hero));
        Assert.True(_game.IsShown("Item3")); // still four rows: the claimed order's row stays until the reward's animation ends
        _game.Pass(3);
        Assert.False(_game.IsShown("Item3"));
        Assert.True(_game.IsShown("OrderUpdataTip(Clone)"));
        Assert.Equal((2, 0), (State.PrestigeLevel, State.CompleteCount));
        Assert.Equal((1, 1), (CountDone(Goal.OrdersSent), CountDone(Goal.OrdersDone))); // counted for quests
        Assert.Equal(gold + 2000, PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gold]); // every order of the lowest quality brings 2000
        Assert.False(_game.IsShown("GO_Quest_Over")); // says that there are no more orders
        State.Data.Clear(); // as if the other orders were done
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Quest_Order_Refresh, 0, null);
        _game.Pass(0.2);
        Assert.True(_game.IsShown("GO_Quest_Over"));
    }

    [Fact]
    public void Orders_that_have_begun_stay_when_new_ones_are_bought_or_a_day_begins()
    {
        const int refreshPrice = 20;
        var sentOrder = State.Data.First(static order => InfoOf(order).Quality == 1);
        Orders.RequestOrderHero(sentOrder.Id, [.. HeroSys.GetInstance().GetHeroList().Select(static hero => hero.HeroId).Take(4)]); // refused: too many heroes
        Orders.RequestOrderHero(sentOrder.Id, HeroesFor(sentOrder));
        _game.Until(() => sentOrder.StartTime > 0);
        var earlierOrders = State.Data.Select(static order => order.Id).ToArray();
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        Orders.RequestRefreshOrderQuest(_paidRefresh);
        _game.Until(static () => State.DailyPayNum == 1);
        Assert.Equal(gems - refreshPrice, PlayerSys.GetInstance().GetResource_Gemstone());
        // The order on which heroes are away is the only one that stays.
        Assert.Equal([sentOrder.Id], State.Data.Select(static order => order.Id).Intersect(earlierOrders));
        Assert.Equal(4, State.Data.Count);

        Orders.RequestRefreshOrderQuest(_freeRefresh); // refused: no free refresh is due
        _game.Pass(0.5);
        Assert.Equal(1, State.DailyPayNum);
        _game.Clock.Pass(SysMgr.SecondsADay);
        _game.Until(static () => State.DailyPayNum == 0);
        Assert.Contains(sentOrder.Id, State.Data.Select(static order => order.Id));
        Orders.RequestOrderQuestReward(sentOrder.Id);
        _game.Until(static () => State.CompleteCount == 1);

        // The panel for choosing heroes closes with a message when its order is replaced.
        UIMgr.instance.OpenPanel<OrderHeroPanel>().Show(InfoOf(State.Data.First(static order => order.StartTime < 1)));
        Orders.RequestRefreshOrderQuest(_paidRefresh);
        _game.Until(() => _game.IsShown("Text_Msg1") && !_game.IsShown("OrderHeroPanel(Clone)"));
        Assert.Equal("New orders have come in. This one is gone.", _game.TextOf("Text_Msg1"));
    }

    [Fact]
    public void Order_for_two_races_takes_a_hero_of_each()
    {
        const int enoughStars = 5;
        var order = new REWARD_ORDER_QUEST { Id = 1003 };
        var races = InfoOf(order).HeroRace;
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, player =>
        {
            player.KingdomOrders.Data.Add(order.Clone());
            player.Heroes.Data.ToList().ForEach(static hero => hero.Star = enoughStars);
        });
        State.Data.Add(order);
        HeroSys.GetInstance().GetHeroList().ForEach(static hero => hero.Star = enoughStars);
        UIMgr.instance.OpenPanel<OrderHeroPanel>().Show(InfoOf(order));
        foreach (var _ in races)
        {
            _game.Pass(0.5);
            _game.Press("OrderHeroPanel(Clone)/Item0"); // afterwards, the list shows heroes of the next race
        }
        _game.Press("Button_Order");
        _game.Until(() => order.StartTime > 0);
        Assert.Equal(races, order.HeroIds.Select(static hero => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)!.Race));
    }

    /// <summary>With a slow server, the player may ask for new orders again, and would then pay twice.</summary>
    [Fact]
    public void New_orders_arrive_before_the_player_can_pay_for_others()
    {
        _game.ReachLevel(10); // opens the tab of the orders
        _game.CloseNewPanels();
        UIMgr.instance.OpenPanel<QuestPanel>().SetSelectedTab(QuestTabs.Orders);
        _game.Pass(1);
        Orders.RequestRefreshOrderQuest(_paidRefresh);
        Scene.Find("Button_Reset")!.GetComponent<Button>()!.Click(); // before the answer
        _game.Pass(1);
        Assert.Equal((1, false), (State.DailyPayNum, _game.IsShown("Btn_Buy")));

        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        _game.Press("Button_Reset");
        var price = _game.TextOf("Btn_Buy");
        _game.Press("Btn_Buy");
        _game.Until(static () => State.DailyPayNum == 2);
        Assert.Equal(price, $"{gems - PlayerSys.GetInstance().GetResource_Gemstone()}");
    }

    private static OrderQuestInfo InfoOf(REWARD_ORDER_QUEST order) => SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestInfo(order.Id)!;

    private int CountDone(Goal kind) => _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.GoalCounts.GetValueOrDefault((int)kind);

    private static List<int> HeroesFor(REWARD_ORDER_QUEST order) =>
        [.. InfoOf(order).HeroRace.Select(static race => new HeroListSortMgr_OrderHero().GetHeroData(race, [])[0].aData.HeroId)];
}
