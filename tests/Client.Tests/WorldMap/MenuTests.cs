using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;

namespace Vantor.Tests.WorldMap;

/// <summary>Whoever is touched on the map shows what can be done with him.</summary>
public sealed class MenuTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public MenuTests()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => Map.isEnter);
        _game.Pass(1);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeData Own => (HomeData)Map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Who_is_open_for_duels_can_be_fought_and_the_fight_leads_back_to_the_map()
    {
        Touch(Nearest(isOpen: false));
        Assert.False(_game.IsShown("FuncBtn_Attack"));

        Touch(Nearest(isOpen: true));
        _game.Press("FuncBtn_Attack");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the duel");
        _game.Until(() => _game.IsShown("Button_Quit"), "its end");
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the map");
        Touch(Nearest(isOpen: true));
        Assert.True(_game.IsShown("FuncBtn_Attack"));
    }

    [Fact]
    public void Who_opens_his_island_for_duels_leaves_others_alone_until_he_closes_it()
    {
        Touch(Own);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Until(static () => Own.role.isPVP);
        _game.Pass(1);
        Touch(Nearest(isOpen: true));
        Assert.False(_game.IsShown("FuncBtn_View"));
        _game.Press("Btn_Cancel");
        _game.Until(static () => !Own.role.isPVP);
        _game.Pass(1);
        Touch(Nearest(isOpen: true));
        Assert.True(_game.IsShown("FuncBtn_View"));
    }

    private static HomeData Nearest(bool isOpen) => Map.data.homeLayerData.GetUnitDatas(EUnitType.Home).Cast<HomeData>()
        .Where(home => home.id != Own.id && home.role.isPVP == isOpen)
        .MinBy(static home => System.Numerics.Vector3.Distance(home.worldPos, Own.worldPos))!;

    private void Touch(HomeData home)
    {
        Map.LocatePosByClientPos(home.worldPos);
        _game.Pass(2);
        _game.Touch(home.worldPos);
        _game.Pass(0.7);
    }
}
