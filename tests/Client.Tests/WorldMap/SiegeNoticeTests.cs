using Vantor.UI.MonsterSiege;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the short notices about the monster siege, and the preview of its rewards.</summary>
public sealed class SiegeNoticeTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Siege_is_announced_for_half_a_minute()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 1200); // the siege is only open to players from level 7 on
        _game.Pass(1);
        const int secondPhase = 2;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_MonsterSiege_PhaseChange, secondPhase, null);
        _game.Pass(1);
        Assert.Equal("Monster lords have joined the siege. Stand together!", _game.TextOf("Text_Tips"));
        _game.Pass(31);
        Assert.False(_game.IsShown("MonsterSiegeTips(Clone)"));
    }

    [Fact]
    public void Preview_shows_the_points_that_all_players_need_together()
    {
        UIMgr.instance.OpenPanel<MonsterSiegePreviewTips>();
        _game.Pass(1);
        Assert.Equal("At 100000 points", _game.TextOf("Text_Title"));
    }
}
