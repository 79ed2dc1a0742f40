using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Tools;

namespace Vantor.Tests.Activities;

/// <summary>Tests the week of rewards for top-ups: each purchase counts in all events at once, and unclaimed rewards arrive by mail.</summary>
public sealed class TopUpTests : IDisposable
{
    /// <summary>A set in the mall that counts as 300 gems.</summary>
    private const int _set = 1023;

    private readonly TestGame _game = EventPlay.StartAtLevel14();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Purchase_counts_in_all_top_up_events()
    {
        Assert.False(StoredActivitySys.GetInstance().CheckHasRed());
        Open(6);
        Assert.True(_game.IsShown("Item0/Image_Tip")); // shows that a top-up would count today
        _game.Press("Gift1/GoodsItem(Clone)"); // the reward of the third day
        _game.Until(() => _game.IsShown("Text_StepTitle"));
        _game.ClosePanels();
        Buy(_set);
        Open(5);
        Assert.Equal("Top up 60 more for the next reward", _game.TextOf("Text_Tip"));
        var boxes = ItemSys.GetInstance().GetItemCount(5205);
        _game.Claim("Row1/Button_State");
        Assert.Equal(boxes + 1, ItemSys.GetInstance().GetItemCount(5205));
        StoredActivitySys.GetInstance().RequestReward(101, 1); // can only be claimed once
        StoredActivitySys.GetInstance().RequestReward(101, 4); // requires 360 gems
        StoredActivitySys.GetInstance().RequestReward(101, 5); // tomorrow's reward
        _game.Pass(1);
        Assert.Equal(boxes + 1, ItemSys.GetInstance().GetItemCount(5205));
        _game.ClosePanels();

        Open(6);
        Assert.False(_game.IsShown("Item0/Image_Tip") || _game.IsShown("Item1/Image_Tip"));
        _game.Claim("Item0/Button_State");
        _game.ClosePanels();
        Open(7);
        var gems = Gems;
        _game.Claim("Row1/Button_State");
        Assert.Equal(gems + 10, Gems);
        _game.ClosePanels();
        Open(7);
        _game.Press("Button_Search"); // the island's looks aren't open yet
        _game.Until(() => _game.IsShown("Text_Msg1"));
        _game.Press("Row4/Button_State"); // a reward that hasn't been reached
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.ClosePanels();

        // The week is over. Two gifts of the first day weren't claimed.
        const int leftBehind = 677110;
        _game.PassDays(7);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == leftBehind) == true);
        Assert.False(StoredActivitySys.GetInstance().CheckHasRed());
        Assert.Equal(0u, StoredActivitySys.GetProgress(StoredActivitySys.GetInstance().GetActivityDataBuyId(103)!));
    }

    [Fact]
    public void Spent_and_topped_up_gems_count_separately()
    {
        _game.Server!.Game.GiveItem(User, -(int)ResourceType.RT_Gem, 300);
        Buy(_set);
        IslandFundSys.GetInstance().BuyIslandFund(1);
        _game.Until(static () => OperatingActivitiesSys.GetInstance().GetRedPoint(4));
        _game.ClosePanels();
        Open(4);
        Assert.Equal("300/2400", _game.TextOf("Text_Value"));
        var pearls = ItemSys.GetInstance().GetItemCount(5402);
        _game.Claim("Activitie_Consume_Item1/Btn_Claim");
        _game.Claim("Activitie_Consume_Item2/Btn_Claim");
        Assert.Equal(pearls + 1, ItemSys.GetInstance().GetItemCount(5402));
        Assert.Equal("300/2400", _game.TextOf("Text_Value"));
        _game.Press("Button_Page2");
        _game.Pass(1);
        Assert.Equal("300/420", _game.TextOf("Text_Value"));
        _game.Press("Button_GO");
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(86_400, 1)]
    [InlineData(86_401, 2)]
    public void Event_day_changes_after_24_hours(long passed, int day) =>
        Assert.Equal(day, StoredActivitySys.GetDay(new ActivityMsg.ST_ACTIVITY_DATA { StartTime = SysMgr.Now - passed }));

    private void Buy(int product)
    {
        var before = StoredActivitySys.GetProgress(StoredActivitySys.GetInstance().GetActivityDataBuyId(103)!);
        using var order = new WebRequest($"{BuildSettings.Get("StoreServer")}/order?number={Guid.NewGuid()}&user={User}&product={product}", "POST").Send();
        _game.Until(() => StoredActivitySys.GetProgress(StoredActivitySys.GetInstance().GetActivityDataBuyId(103)!) > before);
        _game.Pass(1);
        _game.ClosePanels();
    }

    /// <param name="tab">Number of the tab, counted from 1 over all groups.</param>
    private void Open(int tab)
    {
        _game.Press("Btn_LimitActivity");
        _game.Until(() => _game.IsShown("ActivitieTab1"));
        _game.Pass(1);
        _game.Press(tab > 4 ? $"StoreActivityTab{tab - 4}" : $"ActivitieTab{tab}");
        _game.Pass(1);
    }
}
