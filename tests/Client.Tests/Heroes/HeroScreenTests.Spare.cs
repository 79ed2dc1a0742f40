using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class HeroScreenTests
{
    [Fact]
    public void Race_bonus_tip_can_be_hidden_for_a_day()
    {
        UIMgr.instance.OpenPanel<RaceRelationShipTip2>().Show(TeamRaces.SameRaceBonus, level: 2);
        Assert.Equal("3 heroes of one race", _game.TextOf("Text_Desc1"));
        _game.Press("Toggle");
        CloseTips();
        UIMgr.instance.OpenPanel<RaceRelationShipTip2>().Show(TeamRaces.SameRaceBonus, level: 2);
        _game.Pass(0.5);
        Assert.False(_game.IsShown("Text_Desc1"));
        _game.Clock.Pass(86_400);
        _game.Until(() => HeroSys.GetInstance().RaceRelationShip_OneDayShow.CheckCanShow());
    }

    [Fact]
    public void Answer_about_souls_reaches_the_screens()
    {
        // What the request changes is unknown. The local servers don't answer it, so the test does.
        var (requestCount, answer) = (0, -1);
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref requestCount, kind == MsgTypes._MSG_REQUEST_SOUL ? 1 : 0);
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_Hero_SOUL, (result, _) => answer = result);
        HeroSys.GetInstance().SoulHero(_fern);
        _game.Until(() => requestCount == 1);
        _game.Server.Game.Send(new MSG_RESP_SOUL { RetCode = 2 });
        _game.Until(() => answer == 2);
    }
}
