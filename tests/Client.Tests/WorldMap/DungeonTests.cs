using System.Collections.Concurrent;
using MapMsg;
using Vantor.BattleEngine;
using Vantor.Game.Map;
using Vantor.Tests.Core;
using Vantor.UI;
using Vantor.UI.Activity;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Team;
using Vantor.UI.World;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests a team dungeon. The player is the captain of a team without other members.</summary>
public sealed class DungeonTests : IDisposable
{
    /// <summary>The id of a team dungeon.</summary>
    private const int _hollowHill = 1001;

    /// <summary>The result of a battle that the attacker has won.</summary>
    private const short _victory = 1;

    private readonly TestGame _game = TestGame.Playing();

    private static MultiDungeonMap? Map => MultiDungeonSys.GetInstance().map;

    private static List<MonsterData> Monsters => [.. Map!.data.homeLayerData.GetUnitDatas(EUnitType.NormalMonster).Cast<MonsterData>()];

    public void Dispose() => _game.Dispose();

    /// <summary>A click that led to another view would keep the dungeon closed. The player's island could then no longer sail on the world map.</summary>
    [Fact]
    public void Nothing_can_be_pressed_while_the_clouds_close_before_a_dungeon()
    {
        CreateTeamOnMap();
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        _game.Until(static () => CameraMove.GetInstance().HasPendingChange, "the clouds");
        Assert.False(Finger.HasReachableButton());
        _game.Until(static () => Map != null && Map.isEnter && Finger.HasReachableButton(), "the dungeon");
    }

    /// <summary>With a slow server, the player can search for an opponent after an attack. The battle of the Peak Arena would replace the one with the monster.</summary>
    [Fact]
    public void Search_in_the_peak_arena_ends_before_a_battle_is_requested()
    {
        CreateTeamOnMap();
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        _game.Until(static () => Map != null && Map.isEnter && Monsters.Count == 3, "the monsters");
        _game.Pass(3);
        var requests = new ConcurrentQueue<MsgTypes>();
        _game.Server!.Game.Received += (type, _) => requests.Enqueue(type);
        UIMgr.instance.OpenPanel<RealTimeMatchingPanel>();
        MultiDungeonSys.GetInstance().RequestChallenge(Monsters[0].id);
        _game.Until(() => _game.IsShown("Button_Battle"), "the preparation");
        Assert.Equal(
            [MsgTypes._MSG_REQUEST_ARENA_MATCH_ABANDON, MsgTypes._MSG_REQUEST_DUPLICATE_BATTLE],
            requests.Where(static type => type is MsgTypes._MSG_REQUEST_ARENA_MATCH_ABANDON or MsgTypes._MSG_REQUEST_DUPLICATE_BATTLE));
    }

    [Fact]
    public void Captain_can_clear_a_dungeon_and_leave_it()
    {
        CreateTeamOnMap();
        for (var click = 0; click < 2; click++) // as if the player had clicked twice on a slow connection
        {
            MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        }
        _game.Until(static () => Map != null && Map.isEnter && Monsters.Count == 3, "the monsters");
        _game.Pass(3);

        var miniMap = UIMgr.instance.OpenPanel<MiniMapPanel_MuiltDungeon>();
        _game.Pass(0.5);
        var flags = Scene.FindAll<MiniMapNode>();
        Assert.NotEmpty(flags);
        Assert.False(_game.IsShown("Toggle_ShowName"));
        Assert.All(flags, flag => Assert.InRange(Vector3.Distance(flag.worldPos, miniMap.GetWorldPos(((RectTransform)flag.Transform).ToScreen(Vector2.Zero))), 0, 50));
        UIMgr.instance.CloseAll();

        var home = (HomeLogic)Map!.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        var target = Monsters[0].cellPos + (2, 0);
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByHomePos(target), client_ret_arg: 0); // with 0, nothing happens at the arrival
        _game.Until(() => home.data.cellPos == target && home.data.state == EUnitState.Idle, "the arrival");

        // The monster siege is on the world map, so the player can't go there from the dungeon.
        UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);
        _game.Pass(1);
        _game.Press("Btn_GO");
        _game.Pass(0.5);
        Assert.Equal("Leave the team dungeon first.", _game.TextOf("Text_Msg1"));
        Assert.True(_game.IsShown("Btn_GO"));
        UIMgr.instance.CloseAll();

        for (var remaining = 3; remaining > 0; remaining--)
        {
            Assert.Contains($"{3 - remaining}/3", _game.TextOf("Text_Task")); // the beaten monsters
            Defeat(Monsters[0]);
        }
        _game.Until(static () => Monsters.Count == 1, "the monsters' leader");
        Defeat(Monsters[0]);
        Assert.Empty(Monsters);

        TeamMgr.instance!.ExitMultiDungeon();
        _game.Until(static () => CameraMove.GetInstance().HasPendingChange, "the clouds");
        _game.Server!.Game.Send(new MSG_PUSH_MAP_EXIT_DUPLICATE { UserId = PlayerSys.GetInstance().GetUserId() }); // the server may report this twice
        _game.Pass(0.1);
        Assert.True(Map != null, "the dungeon has disappeared before the clouds have closed");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        MultiDungeonSys.GetInstance().RequestExit(); // as if the player had pressed twice on a slow connection
        _game.Pass(2);
        Assert.False(CloudMask.IsClosed());
        Assert.True(TeamController.singleton.HasTeam(PlayerSys.GetInstance().GetUserId()));
    }

    /// <summary>Enters the world map, and creates a team without other members.</summary>
    private void CreateTeamOnMap()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 3000); // for a level at which the player can open the monster siege
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => MainMapSys.GetInstance().map!.isEnter, "the map");
        _game.Pass(2);
        TeamSys.GetInstance().RequestTeamCreate();
        _game.Until(static () => TeamController.singleton.HasTeam(PlayerSys.GetInstance().GetUserId()), "the team");
    }

    private void Defeat(MonsterData monster)
    {
        const int left = 2;
        MultiDungeonSys.GetInstance().RequestChallenge(monster.id);
        _game.Until(() => _game.IsShown("Button_Battle"), "the preparation");
        _game.Pass(2);
        _game.Press("Button_Battle");
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Pass(3);
        BattleScheduler.singleton.Request_BattleStart(BattleScheduler.singleton.comp_DataMgr!.battleID, left, angle: 0);
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle");
        _game.Pass(3);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = _victory });
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        _game.Press("Button_Quit");
        _game.Until(() => SceneController.CurView == E_ViewStatus.TEAM_DUNGEON && Map!.isEnter && !Monsters.Contains(monster), "the way back");
        _game.Pass(3);
    }
}
