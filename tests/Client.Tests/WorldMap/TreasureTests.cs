using Vantor.Controller.Scene;
using Vantor.Data.Scheme.Info;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Mgr;

namespace Vantor.Tests.WorldMap;

public sealed class TreasureTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public TreasureTests()
    {
        const int experience = -10;
        _game.Server!.Game.Give(PlayerSys.GetInstance().GetUserId(), experience, 1_000_000);
        _game.Pass(6);
        UIMgr.instance.CloseAll(); // the new levels are celebrated
        EnterMap();
    }

    private static MainMapSys Sys => MainMapSys.GetInstance();

    private static TreasureNpcData? Island => Sys.map!.data.homeLayerData.GetUnitDatas(EUnitType.TreasureNpc).OfType<TreasureNpcData>().SingleOrDefault();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_map_shows_an_island_that_waits_until_the_player_digs_there()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.藏宝图任务, null);
        _game.Pass(2);
        Assert.Equal("Left today: 3/3", _game.TextOf("Text_PrimaryTimes"));
        _game.Press("Btn_Primary");
        _game.Pass(1);
        _game.Press("Btn_Go");
        Sys.RequestOpenTreasure(Island!.id); // from too far away
        _game.Pass(1);
        Assert.NotNull(Island);
        _game.Pass(12);

        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
        _game.Press("Button_Later");
        _game.Pass(1);
        Sys.RequestOpenTreasure(Island!.id);
        _game.Pass(1);
        Assert.True(UIMgr.instance.PanelOpened<RewardInfo>());
        Assert.Null(Island);
        Assert.Equal((1ul, 3ul), (Sys.treasureInfo!.UsedPersonalTimes, Sys.treasureInfo.TotalPersonalTimes));
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => Sys.map!.isEnter);
        _game.Pass(2);
    }
}
