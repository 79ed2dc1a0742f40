using LoginMsg;
using MapMsg;
using Vantor.Sys.KingExpedition;
using Vantor.Tests.Core;
using Vantor.UI.Base;
using Vantor.UI.World;
using ServerInfo = LoginMsg.MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the mini-map, which shows the whole world map and leads to its places and to other servers.</summary>
public sealed class MiniMapTests : IDisposable
{
    private const string _panel = "MiniMapPanel(Clone)";

    // Names of flags on the mini-map. Each flag has the number of the feature to which it leads.
    private const string _showdownFlag = "11";
    private const string _skyArenaFlag = "14";
    private const string _expeditionFlag = "7";
    private const string _shopFlag = "27";

    // Ids in the NPC table.
    private const int _arenaMaster = 2006;
    private const int _siegeLord = 2004;

    private readonly TestGame _game = TestGame.Playing();

    public MiniMapTests() => EnterMap();

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeLogic OwnIsland => (HomeLogic)Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    private static int OtherIslandCount => Map.data.homeLayerData.GetUnitDatas(EUnitType.Home).Count - 1;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Mini_map_sends_the_island_to_places_and_npcs()
    {
        Open();
        _game.Press("Toggle_ShowName"); // hides the names, because that of a lord covers the middle of the map
        _game.Drag("MapClick", Vector2.Zero); // taps the middle
        _game.Press("Toggle_ShowName");
        _game.Pass(0.5);
        Assert.Equal(EUnitState.Move, OwnIsland.data.state);
        Assert.True(_game.IsShown("TargetPoint"));

        _game.Press(_showdownFlag);
        _game.Pass(0.5);
        Assert.StartsWith("Fights left: ", _game.TextOf("Text_State"));
        foreach (var (flag, name) in new[] { (_shopFlag, "Town shop"), (_expeditionFlag, "Expedition camp"), (_skyArenaFlag, "Arena master") })
        {
            _game.Press(flag);
            _game.Pass(0.5);
            Assert.Equal(name, _game.TextOf("Text_Title"));
        }
        _game.Press("Btn_Go"); // sends the island to the arena master
        _game.Pass(3);
        Assert.False(_game.IsShown(_panel));
        var arenaMaster = Map.logic.homeLayerLogic.GetUnitDataByNpcId(_arenaMaster)!;
        Assert.InRange(Vector3.Distance(arenaMaster.worldPos, OwnIsland.data.worldPos), 1, 700);
        var ((x, y), width) = (OwnIsland.data.cellPos - arenaMaster.cellPos, SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(_arenaMaster)!.PlotWidth);
        Assert.True(Math.Max(Math.Abs(x), Math.Abs(y)) > width / 2, "the islands overlap");
    }

    [Fact]
    public void Tip_and_list_of_servers_do_not_cover_each_other()
    {
        KingExpeditionSys.GetInstance().GetKingExpeditionData()!.CurStageId = 100101; // the first stage, after which heroes collect rewards
        Open();
        _game.Press("Toggle_ShowName"); // hides the names, because that of a lord covers the middle of the map
        _game.Press(_showdownFlag);
        Assert.True(_game.IsShown("Tips"));
        _game.Press("Btn_Change");
        Assert.Equal((false, true), (_game.IsShown("Tips"), _game.IsShown("GO_ServerList")));
        _game.Press(_expeditionFlag);
        Assert.Equal((true, false), (_game.IsShown("Tips"), _game.IsShown("GO_ServerList")));
        Assert.EndsWith("Ready", _game.TextOf("Text_State")); // the free reward of the expedition

        _game.Press(_skyArenaFlag); // its tip doesn't cover the middle of the map
        _game.Pass(0.5);
        _game.Press("MapClick"); // only closes the tip
        _game.Pass(0.5);
        Assert.Equal((false, EUnitState.Idle), (_game.IsShown("Tips"), OwnIsland.data.state));
    }

    [Fact]
    public void Flags_are_near_their_places()
    {
        Open();
        var panel = (MiniMapBase)UIMgr.instance.GetCurPanel(UILayer.Panel)!;
        var flags = Scene.FindAll<MiniMapNode_NPC>();
        const float maxDistance = 33; // flags that would overlap are moved apart
        Assert.NotEmpty(flags);
        Assert.All(flags, flag => Assert.InRange(Vector2.Distance(panel.GetUIPos(flag.worldPos), ((RectTransform)flag.Transform).AnchoredPosition), 0, maxDistance));
    }

    [Fact]
    public void Flag_of_the_player_covers_no_name()
    {
        Open();
        var panel = (MiniMapBase)UIMgr.instance.GetCurPanel(UILayer.Panel)!;
        var flags = Scene.FindAll<MiniMapNode_NPC>();
        var lord = (RectTransform)flags.Where(static flag => flag.type == MiniMapNodeType.LordMonster).MaxBy(static flag => flag.worldPos.X)!.Transform;
        OwnIsland.SetPosition(panel.GetWorldPos(lord.ToScreen(new Vector2(0, -51)))); // there, the head of an upright flag would be on the lord's name
        _game.Pass(0.1);
        var head = (RectTransform)Scene.Find("Head")!.Transform;
        foreach (var (x, y) in new[] { (0, 0), (-20, -20), (20, -20), (-20, 20), (20, 20) })
        {
            Assert.DoesNotContain(flags, flag => flag.IsNameAt(head.ToScreen(new Vector2(x, y))));
        }
    }

    [Fact]
    public void Siege_and_its_lords_are_shown_until_it_ends()
    {
        Open();
        _game.Server!.Game.Send(new MSG_PUSH_MAP_MONSTER_SIEGE_OPEN());
        _game.Server.Game.Send(new MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR { Id = 99, CfgId = _siegeLord, Point = new() { X = 200, Y = 190 } });
        _game.Pass(0.5);
        Assert.True(_game.IsShown("MiniMapNode(Clone)") && _game.IsShown("LordMonsterNode(Clone)"));

        MainMapSys.GetInstance().RemoveSiegeLord(unitId: 99);
        _game.Pass(0.5);
        Assert.True(_game.IsShown("LordMonsterNode(Clone)")); // the flag of another lord

        MainMapSys.GetInstance().RemoveSiegeLord(unitId: 0); // 0 for all
        _game.Server.Game.Send(new MSG_PUSH_MONSTER_SIEGE_END());
        _game.Pass(0.5);
        Assert.False(_game.IsShown("MiniMapNode(Clone)") || _game.IsShown("LordMonsterNode(Clone)"));
    }

    /// <summary>Others can beat a lord while the player reads the tip of the lord's flag.</summary>
    [Fact]
    public void Click_for_a_tip_that_has_closed_does_not_move_the_island()
    {
        Open();
        var lord = Scene.FindAll<MiniMapNode_NPC>().First(static flag => flag.type == MiniMapNodeType.LordMonster);
        lord.Owner.Name = "Lord";
        _game.Press("Lord/Icon");
        _game.Pass(0.5);
        var point = Finger.MiddleOf((RectTransform)Scene.Find("Btn_Go")!.Transform);
        MainMapSys.GetInstance().RemoveSiegeLord(lord.unitId);
        _game.Pass(0.1);
        Assert.False(_game.IsShown("Btn_Go"));
        Finger.Touch(_game, point);
        _game.Pass(0.5);
        Assert.Equal(EUnitState.Idle, OwnIsland.data.state);
    }

    [Fact]
    public void Island_keeps_its_position_on_another_server()
    {
        var position = OwnIsland.data.cellPos;
        Assert.True(OtherIslandCount > 0);
        ChangeServer(4); // the server refuses this, because server 4 is full
        Assert.Equal(1, PlayerSys.GetInstance().GetPlayerData().MapId); // the map of server 1
        TeamController.singleton.CreateTeam(1, new SimpleMemberInfo { userId = PlayerSys.OwnId });
        ChangeServer(2);
        _game.Press("Btn_Ok"); // leaves the team
        _game.Pass(1);
        AssertOnServer(2);

        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
        AssertOnServer(2);

        // All simulated players are on server 1. The other servers only have monsters.
        void AssertOnServer(int server)
        {
            Assert.Equal((server, 0, position), (PlayerSys.GetInstance().GetPlayerData().MapId, OtherIslandCount, OwnIsland.data.cellPos));
            Assert.NotEmpty(MainMapSys.GetInstance().siegeLordDic);
        }
    }

    [Fact]
    public void Player_changes_to_another_server_when_the_current_one_closes()
    {
        Sys.SysMgr.GetInstance().SendGMCommand("close"); // a developer command: closes the server on which the player is
        _game.Until(() => _game.IsShown("ServerCloseTips(Clone)"));
        _game.Pass(8); // after some seconds, the dialog moves the player to the first server in its list, which is number 2
        Assert.False(_game.IsShown("ServerCloseTips(Clone)"));
        Assert.Equal(2, PlayerSys.GetInstance().GetPlayerData().MapId);
    }

    /// <summary>When the player's server closes, a dialog lists other servers. A full one refuses the player only when they try to move there.</summary>
    [Fact]
    public void First_server_is_preselected_and_full_ones_can_be_selected()
    {
        var panel = UIMgr.instance.OpenPanel<ServerCloseTips>();
        var fullServer = new ServerInfo { ServerId = 8, LoadCnt = 5, LimitCnt = 5 };
        var list = new MSG_RESP_SERVER_LIST { LoadList = { new ServerInfo { ServerId = 9, LimitCnt = 5 }, fullServer } };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_ChangeServer_GetServerList, 0, list);
        Assert.Equal(9, panel.curSelectItem!.data.ServerId);
        Select(8);
        Assert.Equal(8, panel.curSelectItem.data.ServerId);

        _game.Until(static () => Find(3) != null, "the servers that really exist");
        Select(3);
        _game.Press("BtnChange");
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerData().MapId == 3, "the change to the selected server");

        static ServerCloseTips_ServerItem? Find(int id) => Scene.FindAll<ServerCloseTips_ServerItem>().Find(server => server.data?.ServerId == id);

        static void Select(int id) => Find(id)!.GetComponent<Button>()!.Clicked.Invoke();
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter);
        _game.Pass(0.5);
    }

    private void Open()
    {
        _game.Press("Btn_WorldMap");
        _game.Until(() => _game.IsShown(_panel));
        _game.Pass(0.7);
    }

    /// <summary>Selects a server on the mini-map. The player moves there, unless the server is full.</summary>
    private void ChangeServer(int server)
    {
        if (!_game.IsShown(_panel))
        {
            Open();
        }
        if (!_game.IsShown("GO_ServerList"))
        {
            _game.Press("Btn_Change");
        }
        _game.Pass(0.5);
        if (_game.IsShown("Btn_Del"))
        {
            _game.Press("Btn_Del");
        }
        _game.Type("InputField", server.ToString());
        _game.Press("Btn_Search");
        _game.Pass(0.5);
        _game.Press("Item0");
        _game.Pass(1);
    }
}
