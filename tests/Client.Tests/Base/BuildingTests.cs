using BuildingMsg;
using Google.Protobuf;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Tests.Base;

/// <summary>
/// Tests the player's buildings. At first there are the core at 25, 25, the gold mine at 19, 25 and the crystal well at 35, 25. There is room
/// for a hero camp at 25, 35 and for a tower at 27, 21.
/// </summary>
/// <remarks>EndTime is the number of seconds until a building is finished; 0 if it is. The Flag of CreateBuilding is always 0.</remarks>
public sealed class BuildingTests : IDisposable
{
    /// <summary>Both the kind of the gold mine and the id of this one building.</summary>
    private const int _mine = 2;

    // Kinds of buildings. GetBuildingData(kind, -1) returns the newest building of a kind.
    private const int _heroCamp = 7;
    private const int _tower = 40;

    // Items.
    private const int _towerCards = 1_400_040;
    private const int _builderContract = 5111;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The short messages that the player has seen.</summary>
    private readonly List<string> _messages = [];

    public BuildingTests() => SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, _, data) =>
    {
        _messages.Add(data as string ?? "");
        return true;
    });

    private static BuildingSys Island => BuildingSys.GetInstance();

    private static List<BuildingData> Buildings => Island.GetCityBuildingInfoList();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Building_can_be_placed_after_a_refused_attempt()
    {
        Island.CreateBuilding(_tower, 45, 45, Flag: 0); // refused, because it touches no other building
        Island.CreateBuilding(_tower, 27, 21, Flag: 0);
        _game.Until(() => Buildings.Count == 4);

        Assert.Equal((27, 21, 0), GetState(Island.GetBuildingData(_tower, -1)!));
        Assert.Equal(0, Island.GetCanBuildingNum(_tower)); // the player can't build another tower
    }

    /// <summary>The connection breaks before or after the server has received a request.</summary>
    [Theory]
    [InlineData(MsgTypes._MSG_REQUEST_CREATEBUILD, false)]
    [InlineData(MsgTypes._MSG_REQUEST_CREATEBUILD, true)]
    [InlineData(MsgTypes._MSG_REQUEST_BUILD_LEVEL_UP, false)]
    [InlineData(MsgTypes._MSG_REQUEST_BUILD_LEVEL_UP, true)]
    [InlineData(MsgTypes._MSG_REQUEST_LAYOUT_SAVE, false)]
    [InlineData(MsgTypes._MSG_REQUEST_LAYOUT_SAVE, true)]
    public void Interrupted_request_is_applied_once_or_not_at_all(MsgTypes request, bool isReceived)
    {
        Give(_towerCards, 1);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(_towerCards) == 1);
        var layout = LayoutManagerSys.GetInstance().GetLayout(0)!.Clone();
        layout.Data.Add(new LAYOUT_DATA { BuildingId = _tower, PosX = 27, PosY = 21 });
        var before = Describe();
        var received = SignalWhenReceived(request, isLost: !isReceived);
        switch (request)
        {
            case MsgTypes._MSG_REQUEST_CREATEBUILD:
                Island.CreateBuilding(_tower, 27, 21, Flag: 0);
                break;
            case MsgTypes._MSG_REQUEST_BUILD_LEVEL_UP:
                Island.RequestLevelUp(_tower); // upgrades this kind with cards, even if there is no tower yet
                break;
            default:
                LayoutManagerSys.GetInstance().SaveLayout(layout);
                break;
        }
        Assert.True(received.Wait(TestWait.Timeout));
        Reconnect();

        var after = (request, isReceived) switch
        {
            (_, false) => before,
            (MsgTypes._MSG_REQUEST_BUILD_LEVEL_UP, true) => before.Replace("gold 1500, cards 1", "gold 1400, cards 0"),
            _ => before.Replace("; gold", "; 40 at 27, 21, level 0; gold"),
        };
        Assert.Equal(after, Describe());
        Assert.Equal(Buildings.Count, LayoutManagerSys.GetInstance().GetLayout(0)!.Data.Count);
    }

    [Fact]
    public void Repeated_building_list_creates_no_duplicates()
    {
        var (user, before, capacity) = (PlayerSys.GetInstance().GetUserId(), Describe(), ResourceBuildingSys.GetInstance().GetResourceStore(ResourceType.RT_Gold));
        var list = new MSG_DBSERVER_BUILDINFO { UserId = user, SrcUserId = user, DataLen = Buildings.Count };
        list.Data.Add(Buildings.Select(building => new MSG_DBSERVER_BUILDINFO_DATA
        {
            IndexId = (uint)building.IndexId,
            BuildingId = (uint)building.BuildingId,
            PosX = building.PosX,
            PosY = building.PosY,
            EndTime = building.IndexId == _mine ? 60u : 0, // a new value: the test waits for it below, to see that the list has arrived
        }));
        Send(list);
        _game.Until(() => Island.GetBuildingData(_mine)!.EndTime > 0);

        Assert.Equal(before, Describe());
        Assert.Equal(capacity, ResourceBuildingSys.GetInstance().GetResourceStore(ResourceType.RT_Gold));
    }

    [Fact]
    public void Upgrade_continues_while_the_player_is_offline()
    {
        Give(-(int)ResourceType.RT_Gold, 5000);
        Give(-(int)ResourceType.RT_Crystal, 2000);
        for (var level = 1; level <= 3; level++)
        {
            StartUpgrade();
            Island.UpgradeBuilding(_mine, LimitCompletion: true); // finishes the upgrade at once
            _game.Until(() => Island.GetBuildingData(_mine)!.Level == level);
        }
        var goldPerHour = ResourceBuildingSys.GetInstance().GetProductivityHour(ResourceType.RT_Gold);
        StartUpgrade();
        var (mine, upgradeTime) = (Island.GetBuildingData(_mine, -1)!, Island.GetBuildingData(_mine, -1)!.Duration);
        Assert.InRange(mine.EndTime, upgradeTime - 2, upgradeTime);
        Assert.False(Island.CheckBuildingList(ShowMesage: false)); // the only builder is busy

        Reconnect();
        Assert.InRange(Island.GetBuildingData(_mine, -1)!.EndTime, 1, upgradeTime);
        Assert.Equal(goldPerHour, ResourceBuildingSys.GetInstance().GetProductivityHour(ResourceType.RT_Gold));
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)"));
        Assert.InRange(Island.GetBuildingData(_mine, -1)!.EndTime, 1, upgradeTime);

        _game.Clock.Pass(upgradeTime);
        _game.Until(() => Island.GetBuildingCardLevel(_mine) == 4);
        Assert.Equal(4, Island.GetBuildingData(_mine, -1)!.Level);

        Reconnect();
        Assert.Equal((4, 0f), ((int)Island.GetBuildingData(_mine, -1)!.Level, Island.GetBuildingData(_mine, -1)!.EndTime));
    }

    [Fact]
    public void Reading_the_remaining_time_ends_an_upgrade_that_is_due()
    {
        StartUpgrade();
        var mine = Island.GetBuildingData(_mine, -1)!;
        mine.EndTime = 1;
        SysTimer.GetInstance().Clear(); // removes the timer, which would end the upgrade, too
        _game.Pass(1.1);
        Assert.Equal((0, 1), ((int)mine.EndTime, (int)mine.Level));
    }

    [Fact]
    public void Finished_construction_gives_the_first_level()
    {
        var mine = Island.GetBuildingData(_mine, -1)!;
        mine.Level = -1; // the level during the construction
        Island.UpgradeOver(mine.IndexId, SendMsg: false);
        Assert.Equal(0, mine.Level); // levels count from 0
    }

    [Fact]
    public void Hired_builder_leaves_when_the_time_is_up()
    {
        Give(_builderContract, 1);
        ItemSys.GetInstance().RequestUseItem(_builderContract, Count: 1, SelectedItemId: 0);
        _game.Until(() => Island.GetBuildingQueueCount() == 2);
        StartUpgrade();
        Assert.True(Island.CheckBuildingList(ShowMesage: false)); // the hired builder is free

        var areScreensInformed = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Building_RefreshQueue, (_, _, _) => areScreensInformed = true);
        _game.Clock.Pass(Island.GetBuildQueueExperTime() - _game.Clock.Seconds);
        _game.Until(() => areScreensInformed);
        Assert.Equal(1, Island.GetBuildingQueueCount());
        Assert.Equal(0, Island.GetBuildQueueExperTime());
    }

    [Fact]
    public void Cancelling_an_upgrade_returns_its_gold_unless_the_server_refuses()
    {
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        StartUpgrade();
        Island.CancelBuilding(_mine);
        _game.Until(() => PlayerSys.GetInstance().GetResource_Gold() == gold);
        Assert.Equal((0, 0f), ((int)Island.GetBuildingData(_mine, -1)!.Level, Island.GetBuildingData(_mine, -1)!.EndTime));

        // If the server refuses, the upgrade continues.
        StartUpgrade();
        BlockRequests();
        Island.CancelBuilding(_mine);
        Send(new MSG_RESP_CANCELBUILD { RetCode = (int)Refusal.Busy, IndexId = _mine });
        _game.Until(() => _messages.Contains($"That didn't work. ({(int)Refusal.Busy})"));
        Assert.True(Island.GetBuildingData(_mine, -1)!.EndTime > 0);
    }

    [Fact]
    public void Upgrade_countdown_appears_when_the_main_screen_returns()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_UI_HideMainUI, 0, null);
        _game.Pass(0.5);
        StartUpgrade();
        _game.Pass(0.5);
        Assert.False(_game.IsShown("UpdateProcess(Clone)"));
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_UI_ShowMainUI, 0, null);
        _game.Pass(0.5);
        Assert.Matches(@"^\d\d:\d\d", _game.TextOf("UpdateProcess(Clone)"));
    }

    [Fact]
    public void Upgrade_countdown_stays_after_copying_a_layout()
    {
        StartUpgrade();
        LayoutManagerSys.GetInstance().CopyLayout(0, 1);
        _game.Until(() => LayoutManagerSys.GetInstance().GetLayout(1)?.Data.Count > 0);
        _game.Pass(0.5);
        Assert.Matches(@"^\d\d:\d\d", _game.TextOf("UpdateProcess(Clone)"));
    }

    [Fact]
    public void Mines_fill_offline_and_can_be_collected_every_five_minutes()
    {
        const int tooEarly = 3; // what CheckCanCollect returns in the first five minutes after a collection
        var stores = ResourceBuildingSys.GetInstance();
        _game.Clock.Pass(400);
        Reconnect();
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var speed = table.GetBuildingInfo(_mine, 0)!.aBuildingLevelInfo.Productivity / 10_000f;
        Assert.InRange(stores.GetBuildingStoreInfo(_mine).CurValue, speed * 400, speed * 600);
        Assert.Equal(table.GetCoreCrystalInfo(0)!.GoldNum, stores.GetResourceStore(ResourceType.RT_Gold));
        Assert.Equal(table.GetCoreCrystalInfo(0)!.CrystalNum, stores.GetResourceStore(ResourceType.RT_Crystal));
        Assert.Equal(PlayerSys.GetInstance().GetResource_Gold(), stores.GetResourceStore_CurValue(ResourceType.RT_Gold));

        _game.Until(() => stores.CheckCanCollect(_mine) == 0);
        BlockRequests();
        Assert.Equal(0, stores.CollectResource(_mine));
        Assert.Equal(tooEarly, stores.CheckCanCollect(_mine));
        Send(new MSG_RESP_BUILD_RESOURCE_GET { RetCode = (int)Refusal.TooEarly });
        _game.Until(() => _messages.Contains($"That didn't work. ({(int)Refusal.TooEarly})"));
        Assert.Equal(tooEarly, stores.CheckCanCollect(_mine));
        _game.Clock.Pass(300);
        _game.Until(() => stores.CheckCanCollect(_mine) == 0);
    }

    [Fact]
    public void Full_storages_can_still_be_upgraded_after_one_was_removed()
    {
        const int vault = 30; // stores gold, like the core
        const int canUpgradeFullStorage = 1; // what CheckCanCollect returns
        var stores = ResourceBuildingSys.GetInstance();
        var limitWithoutVault = stores.GetResourceStore(ResourceType.RT_Gold);
        stores.AddBuilding(99, vault, 0);
        stores.ModifyBuildingLevel(99, vault, 0, 1);
        stores.RemoveBuilding(99, vault, 1);
        Assert.Equal(limitWithoutVault, stores.GetResourceStore(ResourceType.RT_Gold));
        stores.GetResourceStoreInfo(ResourceType.RT_Gold).CurValue = stores.GetResourceStore(ResourceType.RT_Gold);
        Assert.Equal(canUpgradeFullStorage, stores.CheckCanCollect(_mine));
    }

    [Fact]
    public void Full_storage_cannot_be_upgraded_after_its_last_level()
    {
        const int storageIsFull = 2; // what CheckCanCollect returns
        var stores = ResourceBuildingSys.GetInstance();
        var core = Island.GetCenterBuildingData()!; // the only storage
        core.Level = (short)(core.aInfo!.aBuildingBaseInfo.BuildingLevelInfoList[^1].LevelId - 1);
        Island.UpgradeOver(core.IndexId, SendMsg: false);
        stores.GetResourceStoreInfo(ResourceType.RT_Gold).CurValue = stores.GetResourceStore(ResourceType.RT_Gold);
        Assert.Equal(storageIsFull, stores.CheckCanCollect(_mine));
    }

    /// <summary>When the buildings are placed anew, the tips over almost empty mines disappear.</summary>
    [Fact]
    public void Tip_over_an_almost_empty_mine_returns_after_five_minutes()
    {
        _game.Clock.Pass(400);
        _game.Until(() => _game.IsShown("BuildingTip(Clone)"), "the tip");
        ResourceBuildingSys.GetInstance().GetBuildingStoreInfo(_mine).CurValue = 1;
        var statuses = new List<int>(); // 0 hides the tip, any other number shows it
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowBuildingResource, (_, building, data) =>
        {
            if (building == _mine)
            {
                statuses.Add((int)((SM_ResourceBuilding)data!).Status);
            }
            return true;
        });
        SelfSceneController.GetInstance().UpdateCurLayout();
        _game.Pass(2);
        Assert.Equal([0, 1], statuses);
        Assert.False(_game.IsShown("BuildingTip(Clone)"));
        Assert.Equal(0, ResourceBuildingSys.GetInstance().CheckCanCollect(_mine)); // 0: even so little can be collected
        _game.Clock.Pass(300);
        _game.Until(() => _game.IsShown("BuildingTip(Clone)"), "the tip");
    }

    [Fact]
    public void Refused_move_leaves_the_building_in_place()
    {
        Island.CreateBuilding(_tower, 27, 21, Flag: 0);
        _game.Until(() => Buildings.Count == 4);
        var tower = Island.GetBuildingData(_tower, -1)!;

        Island.MoveBuilding(tower.IndexId, 45, 45);
        _game.Until(() => _messages.Contains($"That didn't work. ({(int)Refusal.NoRoom})"));
        Assert.Equal((27, 21, 0), GetState(tower));

        Island.MoveBuilding(tower.IndexId, 31, 21);
        _game.Until(() => tower.PosX == 31);
        Assert.Equal(31, LayoutManagerSys.GetInstance().GetLayout(0)!.Data.Single(entry => entry.BuildingId == _tower).PosX);
    }

    /// <summary>The grid contains a new building only when the server has answered. Both buildings would otherwise get the same cells.</summary>
    [Fact]
    public void Building_cannot_be_moved_onto_a_new_one_before_a_slow_server_has_answered()
    {
        using var isSlow = new ManualResetEventSlim();
        LayoutTests.AwaitIsland(_game);
        _game.Server!.Game.Received += (type, _) =>
        {
            if (type == MsgTypes._MSG_REQUEST_CREATEBUILD)
            {
                isSlow.Wait(TestWait.Timeout);
            }
        };
        _game.WaitsForServers = false;
        SelfSceneController.GetInstance().CreateBuilding(_heroCamp); // appears at 23, 35
        var mine = MapView.GetInstance().GetBuildingPosi(_mine, new Vector2(19, 25));
        _game.Pass(0.5);
        _game.Touch(mine); // lifts the mine
        _game.Pass(0.5);
        _game.Touch(mine, MapView.GetInstance().GetBuildingPosi(_mine, new Vector2(25, 35)));
        Assert.Equal((25, 35), (MapData.GetInstance().GetCreateBuildingInfo().posX, MapData.GetInstance().GetCreateBuildingInfo().posY));
        BuildingMove.GetInstance().DownMove();
        isSlow.Set();
        _game.WaitsForServers = true;
        _game.Until(() => Buildings.Count == 4);
        BuildingMove.GetInstance().DownMove(); // puts down the camp
        Assert.Equal(4, MapData.GetInstance().GetInteriorGrid().Cast<MapGridData>().Count(static cell => cell.SeverID != -1)); // the first cells of all buildings
    }

    [Fact]
    public void Refused_building_changes_show_a_message()
    {
        Island.DeleteBuilding(1); // the core
        _game.Until(() => _messages.SequenceEqual([$"That didn't work. ({(int)Refusal.IsFixed})"]));
        Island.RequestLevelUp(_tower); // without cards
        _game.Until(() => _messages.Count == 2);
        Island.ChangeBuilding(Island.GetBuildingData(_mine, -1)!.IndexId, _tower);
        _game.Until(() => _messages.Count == 3);
    }

    [Fact]
    public void Removing_a_building_clears_its_hero_and_layout_entry()
    {
        Island.CreateBuilding(_heroCamp, 25, 35, Flag: 0);
        _game.Until(() => Buildings.Count == 4);
        var heroCampId = Island.GetBuildingData(_heroCamp, -1)!.IndexId;
        HeroSys.GetInstance().BindHero(2001, heroCampId);
        _game.Until(() => HeroSys.GetInstance().GetHeroDataByBaseId(heroCampId) != null);

        // With this message, the server reports that a building has been removed.
        Send(new MSG_RESP_DELBUILDCOMPLETE { IndexId = 99 }); // ignored, because there is no such building
        Send(new MSG_RESP_DELBUILDCOMPLETE { IndexId = heroCampId });
        _game.Until(() => Buildings.Count == 3);

        Assert.Null(HeroSys.GetInstance().GetHeroDataByBaseId(heroCampId));
        Assert.DoesNotContain(MapData.GetInstance().GetInteriorGrid().Cast<MapGridData>(), cell => cell.SeverID == heroCampId);
        Assert.DoesNotContain(LayoutManagerSys.GetInstance().GetLayout(0)!.Data, entry => entry.BuildingId == _heroCamp);
    }

    [Fact]
    public void Saving_a_layout_renumbers_buildings_but_keeps_their_state()
    {
        const int tradingPost = 34; // produces gold, like the mine
        const int producesNothing = 4; // what CheckCanCollect returns
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player =>
        {
            player.Buildings[0].Level = 1; // the core
            player.UnlockedBuildings.Data[tradingPost] = 0;
        });
        Island.CreateBuilding(_heroCamp, 25, 35, Flag: 0);
        Island.CreateBuilding(_tower, 27, 21, Flag: 0);
        Island.CreateBuilding(tradingPost, 35, 31, Flag: 0);
        _game.Until(() => Buildings.Count == 6);
        var tower = Island.GetBuildingData(_tower, -1)!;
        Island.RequestSetHeroBaseStatus((uint)tower.IndexId, 2); // stored for any building, but only hero camps show it, as a flag
        _game.Until(() => Island.GetHeroBaseStatus(tower.IndexId) == 2);

        var layouts = LayoutManagerSys.GetInstance();
        var layout = layouts.GetLayout(0)!.Clone();
        layout.Data.Remove(layout.Data.Single(entry => entry.BuildingId == _heroCamp));
        layout.Data[0].IndexID = 10; // the core: the layout editor numbers all buildings from 10, but the core must keep its id
        Assert.Equal(0, layouts.SaveLayout(layout));
        _game.Until(() => Buildings.Count == 5);

        (int Id, int Kind)[] expected = [(1, 1), (2, 2), (3, 4), (10, _tower), (11, tradingPost)]; // core, gold mine, crystal well, tower, trading post
        Assert.Equal(expected, Buildings.Select(building => (building.IndexId, building.BuildingId)).Order());
        Assert.Same(tower, Island.GetBuildingData(10));
        Assert.Equal(2, Island.GetHeroBaseStatus(10));
        Assert.NotEqual(producesNothing, ResourceBuildingSys.GetInstance().CheckCanCollect(11)); // the trading post
        Assert.Equal(1, Island.GetCenterBuildingData()!.IndexId);
        Reconnect();
        Assert.Equal(2, Island.GetHeroBaseStatus(10));
        Assert.Equal(expected, Buildings.Select(building => (building.IndexId, building.BuildingId)).Order());
    }

    /// <summary>Returns an event that is set when the server receives a request.</summary>
    /// <param name="isLost">Whether the server then fails to handle the request, as if it hadn't arrived.</param>
    private ManualResetEventSlim SignalWhenReceived(MsgTypes request, bool isLost)
    {
        var received = new ManualResetEventSlim();
        _game.Server!.Game.Received += (type, _) =>
        {
            if (type != request)
            {
                return;
            }
            received.Set();
            if (isLost)
            {
                throw new IOException("the connection was lost");
            }
        };
        return received;
    }

    private static (int X, int Y, int Level) GetState(BuildingData building) => (building.PosX, building.PosY, building.Level);

    /// <summary>Describes the buildings, the gold and the cards that the player has.</summary>
    private static string Describe() =>
        $"{string.Join("; ", Buildings.Select(building => $"{building.BuildingId} at {building.PosX}, {building.PosY}, level {building.Level}"))}; "
        + $"gold {PlayerSys.GetInstance().GetResource_Gold()}, cards {ItemSys.GetInstance().GetItemCount(_towerCards)}";

    /// <param name="item">Id of the item. A negative id stands for a resource, such as -1 for gold.</param>
    private void Give(int item, int count) => _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), item, count);

    /// <summary>Starts an upgrade of the gold mine.</summary>
    private void StartUpgrade()
    {
        Island.UpgradeBuilding(_mine, LimitCompletion: false);
        _game.Until(() => Island.GetBuildingData(_mine, -1)!.EndTime > 0);
    }

    /// <summary>Makes the game's requests unreadable for the server, so that the test can answer them.</summary>
    private void BlockRequests() => _game.Server!.Game.Received += (_, payload) => payload.AsSpan().Clear();

    private void Send(IMessage message) => _game.Server!.Game.Send(message);

    /// <summary>Interrupts the connection and lets the player log in again.</summary>
    private void Reconnect()
    {
        _game.StopServer();
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"));
        _game.StartServer();
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("LoginLoader(Clone)"));
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.All(Buildings, building => Assert.NotNull(Scene.Find("MapPanel")!.Transform.Find($"{building.PosX},{building.PosY}")));
    }
}
