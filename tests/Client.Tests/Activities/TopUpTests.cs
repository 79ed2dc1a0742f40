using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Tools;
using Vantor.UI.Activity;

namespace Vantor.Tests.Activities;

/// <summary>Tests a week of events that reward top-ups, which are purchases for real money.</summary>
public sealed class TopUpTests : IDisposable
{
    /// <summary>A starter set, which counts as 300 gems.</summary>
    private const int _starterSet = 1023;

    // Ids of events. The daily event rewards the gems topped up on each day, and the sum event those of the whole week.
    private const int _dailyEvent = 101;
    private const int _sumEvent = 103;

    // The tabs of the events, counted over all groups of tabs.
    private const int _spendingTab = 4;
    private const int _dailyTab = 5;
    private const int _dayCountTab = 6; // rewards the number of days with a top-up
    private const int _sumTab = 7;

    private readonly TestGame _game = EventTestSteps.StartAtLevel14();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    /// <summary>How many gems the player has topped up this week.</summary>
    private static uint TotalTopUp => StoredActivitySys.GetProgress(StoredActivitySys.GetInstance().GetActivityDataBuyId(_sumEvent)!);

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Purchase_counts_in_all_top_up_events()
    {
        const int supplyCrate = 5205;
        Assert.False(StoredActivitySys.GetInstance().CheckHasRed());
        Open(_dayCountTab);
        Assert.True(_game.IsShown("Item0/Image_Tip")); // shows that a top-up would count today
        _game.Press("Gift1/GoodsItem(Clone)"); // the reward of the third day
        _game.Until(() => _game.IsShown("Text_StepTitle"));
        _game.ClosePanels();
        Buy(_starterSet);

        Open(_dailyTab);
        Assert.Equal("Top up 60 more for the next reward", _game.TextOf("Text_Tip"));
        var crates = ItemSys.GetInstance().GetItemCount(supplyCrate);
        _game.Claim("Row1/Button_State");
        Assert.Equal(crates + 1, ItemSys.GetInstance().GetItemCount(supplyCrate));
        StoredActivitySys.GetInstance().RequestReward(_dailyEvent, 1); // can only be claimed once
        StoredActivitySys.GetInstance().RequestReward(_dailyEvent, 4); // requires 360 gems
        StoredActivitySys.GetInstance().RequestReward(_dailyEvent, 5); // tomorrow's reward
        _game.Pass(1);
        Assert.Equal(crates + 1, ItemSys.GetInstance().GetItemCount(supplyCrate));
        _game.ClosePanels();

        Open(_dayCountTab);
        Assert.False(_game.IsShown("Item0/Image_Tip") || _game.IsShown("Item1/Image_Tip"));
        _game.Claim("Item0/Button_State");
        _game.ClosePanels();

        Open(_sumTab);
        var gems = Gems;
        _game.Claim("Row1/Button_State");
        Assert.Equal(gems + 10, Gems);
    }

    [Fact]
    public void Unclaimed_top_up_rewards_arrive_by_mail_after_the_week()
    {
        const int mailText = 677110;
        Buy(_starterSet);
        _game.PassDays(7);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == mailText) == true);
        Assert.False(StoredActivitySys.GetInstance().CheckHasRed());
        Assert.Equal(0u, TotalTopUp);
    }

    [Fact]
    public void Top_up_tab_leads_to_other_screens()
    {
        Open(_sumTab);
        _game.Press("Button_Search"); // leads to a screen that is still locked, so a message appears
        _game.Until(() => _game.IsShown("Text_Msg1"));
        _game.Press("Row4/Button_State"); // a reward that hasn't been reached
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
    }

    [Fact]
    public void Spent_and_topped_up_gems_count_separately()
    {
        _game.Server!.Game.GiveItem(User, -(int)ResourceType.RT_Gem, 300);
        Buy(_starterSet);
        IslandFundSys.GetInstance().BuyIslandFund(1); // for 300 gems
        _game.Until(static () => OperatingActivitiesSys.GetInstance().GetRedPoint(4)); // the spending event
        _game.ClosePanels();
        Open(_spendingTab);
        Assert.Equal("300/2400", _game.TextOf("Text_Value"));
        const int pearl = 5402;
        var pearls = ItemSys.GetInstance().GetItemCount(pearl);
        _game.Claim("Activitie_Consume_Item1/Btn_Claim");
        _game.Claim("Activitie_Consume_Item2/Btn_Claim"); // brings no pearls, but supply crates
        Assert.Equal(pearls + 1, ItemSys.GetInstance().GetItemCount(pearl));
        Assert.Equal("300/2400", _game.TextOf("Text_Value"));
        _game.Press("Button_Page2"); // the rewards for topping up
        _game.Pass(1);
        Assert.Equal("300/420", _game.TextOf("Text_Value"));
        _game.Press("Button_GO");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(86_400, 1)]
    [InlineData(86_401, 2)]
    public void Event_day_changes_after_24_hours(long secondsSinceStart, int day) =>
        Assert.Equal(day, StoredActivitySys.GetDay(new ActivityMsg.ST_ACTIVITY_DATA { StartTime = SysMgr.Now - secondsSinceStart }));

    /// <summary>Buys something in the store for real money.</summary>
    private void Buy(int product)
    {
        var before = TotalTopUp;
        using var order = new WebRequest($"{BuildSettings.Get("StoreServer")}/order?number={Guid.NewGuid()}&user={User}&product={product}", "POST").Send();
        _game.Until(() => TotalTopUp > before);
        _game.Pass(1);
        _game.ClosePanels();
    }

    /// <summary>Opens one of the limited-time events. The first four tabs are a group of their own, so the others have different names.</summary>
    private void Open(int tab)
    {
        _game.Press("Btn_LimitActivity");
        _game.Until(() => _game.IsShown("ActivitieTab1"));
        _game.Pass(1);
        _game.Press(tab > 4 ? $"StoreActivityTab{tab - 4}" : $"ActivitieTab{tab}");
        _game.Pass(1);
        Assert.Single(Scene.FindAll<ActivityBase>()); // the page of the former tab is gone
    }
}
