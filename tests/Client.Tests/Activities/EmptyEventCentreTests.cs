using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Activity;

namespace Vantor.Tests.Activities;

/// <summary>Tests the event centre at level 1, when it has no events yet.</summary>
public sealed class EmptyEventCentreTests
{
    [Fact]
    public void Empty_event_centre_closes_with_a_message()
    {
        using var game = TestGame.Playing();
        game.Server!.Game.Send(new MSG_NOTICE_FIRST_RECHARGE_INFO { GetFirstRechargeDay = 4 }); // the gifts for the first top-up are claimed, so their tab disappears
        game.Until(static () => !ActivitySys.GetInstance().HasUnclaimedTopUpGifts());
        UIMgr.instance.OpenPanel<ActivityBasePanel>();
        Assert.False(game.IsShown("ActivityBasePanel(Clone)"));
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("There are no events right now.", game.TextOf("Text_Msg1"));
        Assert.False(UIMgr.instance.PanelOpened<ActivityBasePanel>());
    }
}
