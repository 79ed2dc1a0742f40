using Vantor.Game;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.LayoutManager;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Compents;
using Vantor.UI.LayoutManager;

namespace Vantor.Tests.Base;

/// <summary>Tests layouts: saved arrangements of the island's buildings. <see cref="LayoutEditorTests"/> tests how buildings are moved.</summary>
public sealed class LayoutTests
{
    /// <summary>Index of the second layout.</summary>
    private const uint _secondLayout = 1;

    private static LayoutManagerSys Layouts => LayoutManagerSys.GetInstance();

    /// <summary>Returns the stored picture of the player's island; null if there is none yet.</summary>
    private static Texture? IslandPicture() => MapData.GetInstance().GetTexture(1);

    [Fact]
    public void Layout_in_use_has_a_picture_when_the_list_opens_on_the_world_map()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        TestGame.Give(ResourceType.RT_AccountExp, 1200); // the world map opens at level 6
        game.Pass(1);
        Assert.True(SceneController.singleton.EnterWorldMap());
        game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        Assert.NotNull(Layouts.GetLayoutShot((int)Layouts.CurLayoutId, width: 1, height: 1));
    }

    [Fact]
    public void Picture_of_the_island_is_taken_before_a_battle_replaces_the_ground()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.Pass(1); // until all buildings are loaded
        Assert.Null(IslandPicture());
        MapView.GetInstance().SetIsPhto(hasChanged: true);
        MapFight.GetInstance().MapInit(battleId: 0, MapData.GetInstance().mapId);
        var picture = IslandPicture();
        Assert.NotNull(picture);
        SelfSceneController.GetInstance().CloseScene(closeGame: false);
        Assert.Same(picture, IslandPicture());
    }

    [Fact]
    public void Picture_shows_a_change_even_if_the_island_was_hidden_when_a_battle_began()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.Pass(1); // until all buildings are loaded
        var island = MapView.GetInstance();
        island.GetuserImage(); // takes a picture
        var oldPicture = IslandPicture();
        island.SetIsPhto(hasChanged: true);
        island.MapSceneHide(SetSkin: true); // hides the ground, too
        MapFight.GetInstance().MapInit(battleId: 0, MapData.GetInstance().mapId);
        SelfSceneController.GetInstance().CloseScene(closeGame: false);
        Assert.Same(oldPicture, IslandPicture());

        MapFight.GetInstance().CloseMap();
        SelfSceneController.GetInstance().OpenScene((short)SelfSceneController.GetInstance().HomeMapId);
        game.Pass(1);
        SelfSceneController.GetInstance().CloseScene(closeGame: false);
        Assert.NotSame(oldPicture, IslandPicture());
    }

    [Fact]
    public void Applied_layout_does_not_keep_the_picture_of_the_former_one()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.ReachLevel(12); // opens the second layout and the world map
        game.CloseNewPanels();
        MapView.GetInstance().GetuserImage(); // takes a picture
        var oldPicture = IslandPicture();
        Assert.NotNull(oldPicture);
        Layouts.RequestCopyLayout(from: Layouts.CurLayoutId, to: _secondLayout);
        game.Until(static () => Layouts.GetLayout(_secondLayout) is { Data.Count: > 0 });
        Layouts.RequestUseLayout(_secondLayout);
        game.Until(static () => Layouts.CurLayoutId == _secondLayout);
        Assert.True(SceneController.singleton.EnterWorldMap());
        game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        Assert.NotSame(oldPicture, IslandPicture());
    }

    [Fact]
    public void Next_player_does_not_see_the_island_of_the_former_one()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.Pass(1); // until all buildings are loaded
        MapView.GetInstance().GetuserImage(); // takes a picture
        Assert.NotNull(IslandPicture());
        MainScript.ReloadSysMgr(); // as after a change of accounts
        game.Until(() => game.IsShown("LoginLoader(Clone)"));
        game.Until(() => game.IsShown("Canvas_Main(Clone)"));
        Assert.Null(IslandPicture());
    }

    [Fact]
    public void Picture_never_shows_the_field_of_a_battle()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.Pass(1); // until all buildings are loaded
        MapFight.GetInstance().MapInit(battleId: 0, MapData.GetInstance().mapId);
        var picture = IslandPicture();
        MapView.GetInstance().GetuserImage(); // is also called when the last building of the island is loaded
        Assert.Same(picture, IslandPicture());
    }

    [Fact]
    public void Second_layout_can_be_edited_and_survives_a_restart()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        Assert.Equal("Unlocks at level 7", game.TextOf("LayoutItem2/Text_Tip2"));
        UIMgr.instance.CloseAll();
        TestGame.Give(ResourceType.RT_AccountExp, 20_000); // raises the player to level 12
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 12);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        var buildingCount = AddCampToSecondLayout(game);
        LeaveEditor();
        game.Press("Button_Edit"); // opens the editor again, which still shows the hero in the camp
        game.Pass(1);
        var hero = Layouts.GetLayout(_secondLayout)!.Data.Single(static entry => entry.HeroId > 0).HeroId;
        Assert.NotNull(Scene.Find($"Hero{hero}"));
        LeaveEditor();

        game.Press("Btn_Use"); // arranges the island like the second layout
        game.Until(() => Layouts.CurLayoutId == _secondLayout);
        game.Pass(1);
        Assert.Equal(
            Layouts.GetLayout(_secondLayout)!.Data.Select(static entry => $"{entry.PosX},{entry.PosY}").Order(),
            BuildingsOf(MapData.GetInstance().GetInteriorGrid()).Select(static cell => cell.buildingName).Order()); // a position such as "12,7"
        Assert.Equal(Construction.HeroCamp, BuildingSys.GetInstance().GetBuildingData(HeroSys.GetInstance().GetHeroDataByHeroId(hero)!.BaseId)?.BuildingId);

        // The layout can't be changed back while a building is upgraded.
        BuildingSys.GetInstance().UpgradeBuilding(BaseGrid.CoreId, LimitCompletion: false);
        game.Until(() => BuildingSys.GetInstance().GetBuildingListCount() > 0);
        game.Press("LayoutItem1"); // the first layout
        game.Press("Btn_Use");
        game.WaitForMessage("The layout could not be applied.\nYour builders have to finish first.");

        game.Restart();
        game.Until(() => Layouts.CurLayoutId == _secondLayout && BuildingsOf(MapData.GetInstance().GetInteriorGrid()).Length == buildingCount);

        void LeaveEditor()
        {
            game.Press("Btn_Close");
            game.Until(() => SceneController.CurView == E_ViewStatus.HOME);
            game.Pass(2);
        }
    }

    [Fact]
    public void Building_takes_the_last_free_place_of_a_layout_and_leaves_it_for_another()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfo(0)!.HomeBuNum = (short)(BuildingSys.GetInstance().GetCityBuildingInfoList().Count + 1);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0);
        game.Pass(1);
        game.Drag("Item1", new Vector2(-200, 0)); // scrolls the list, and places nothing
        game.Pass(1);
        game.Press("Item1"); // a hero camp
        game.Pass(1);
        game.Press("Item0"); // the arrow tower
        game.WaitForMessage("Your island is full. Upgrade its core to place more.");
        game.Press("Btn_Remove"); // returns the camp to the list
        game.Pass(1);
        game.Press("Item0");
        game.Until(() => !game.IsShown("Item1"), "the tower in the layout, and only camps in the list");
    }

    [Fact]
    public void Layout_editor_opens_above_a_panel_that_hides_the_island()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.ReachLevel(12);
        game.CloseNewPanels();
        UIMgr.instance.OpenPanel<BattleInletPanel>();
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        game.Press("Button_Edit");
        game.Pass(1);
        Assert.Equal(E_ViewStatus.LAYOUT_MANAGER, SceneController.CurView);
        game.Press("Btn_Close"); // leaves the editor
        game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
        game.Pass(2);
        game.Press("Btn_Close");
        game.Pass(1);
        Assert.Equal(0, Camera.Main!.CullingMask); // the panel hides the island again
    }

    [Fact]
    public void Hero_stationed_on_the_island_can_also_be_stationed_in_an_empty_layout()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        var camp = Build(game, Construction.HeroCamp, 25, 35);
        var heroes = HeroSys.GetInstance();
        heroes.BindHero(heroes.GetHeroList()[0].HeroId, camp);
        game.Until(() => heroes.GetHeroDataByBaseId(camp) != null);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout((int)_secondLayout);
        // Opens the list of heroes for the core.
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LayoutManager_Garrision, BaseGrid.CoreId, null);
        game.Pass(1);
        Assert.True(game.IsShown($"GarrisonPanel(Clone)/Item{heroes.GetHeroList().Count - 1}"));
    }

    [Fact]
    public void Removed_camp_and_its_lookout_return_to_the_list_and_leave_the_island_when_saved()
    {
        const int lookout = 19;
        const string thirdEntry = "Item2";
        using var game = TestGame.Playing();
        AwaitIsland(game);
        Build(game, Construction.HeroCamp, 25, 35);
        game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player =>
        {
            player.Buildings.Find(static building => building.IndexId == BaseGrid.CoreId)!.Level = 3;
            player.UnlockedBuildings.Data[lookout] = 0;
        });
        Build(game, lookout, 25, 35);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0);
        game.Pass(1);
        Assert.False(game.IsShown(thirdEntry));
        const int firstId = 10; // the editor numbers the buildings from 10 on
        var camp = firstId + Layouts.GetLayout(0)!.Data.ToList().FindIndex(static entry => entry.BuildingId == Construction.HeroCamp);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LayoutManager_Remove, camp, null);
        game.Pass(1);
        Assert.True(game.IsShown(thirdEntry)); // the lookout is now in the list

        game.Press("Button_Save");
        game.Until(() => BuildingSys.GetInstance().GetBuildingCount(Construction.HeroCamp) == 0);
        game.Press("Btn_Close");
        game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
        game.Pass(1);
        Assert.Equal(BuildingSys.GetInstance().GetCityBuildingInfoList().Count, BuildingsOf(MapData.GetInstance().GetInteriorGrid()).Length);
    }

    /// <summary>
    /// The island has two hero camps, and only the newer one has a raised flag. The newer camp has the lower id, because it got the id of a demolished one.
    /// </summary>
    [Theory]
    [InlineData(0, "25,35")] // the layout in use
    [InlineData(_secondLayout, "25,19")] // a copy: if it is applied, the camp with the lower id gets the first place
    public void Editor_raises_the_flags_that_are_raised_on_the_island(uint slot, string expectedPlace)
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        var buildings = BuildingSys.GetInstance();
        var demolished = Build(game, Construction.HeroCamp, 25, 35);
        buildings.CreateBuilding(Construction.HeroCamp, 25, 19, Flag: 0);
        game.Until(() => buildings.GetBuildingCount(Construction.HeroCamp) == 2);
        buildings.DeleteBuilding(demolished);
        game.Until(() => buildings.GetBuildingCount(Construction.HeroCamp) == 1);
        buildings.CreateBuilding(Construction.HeroCamp, 25, 35, Flag: 0);
        game.Until(() => buildings.GetBuildingCount(Construction.HeroCamp) == 2);
        buildings.RequestSetHeroBaseStatus((uint)demolished, Status: 1);
        game.Until(() => buildings.GetHeroBaseStatus(demolished) == 1);
        Layouts.CopyLayout(0, _secondLayout);
        game.Until(static () => Layouts.GetLayout(_secondLayout)?.Data.Count > 0);

        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout((int)slot);
        game.Pass(1);
        var raised = MapData.GetInstance().GetMapLayoutGrid().Cast<MapGridData>().Where(static cell => cell.form != 0).Select(static cell => cell.buildingName).Distinct();
        Assert.Equal([expectedPlace], raised);
    }

    [Fact]
    public void Button_for_new_buildings_has_a_plus_if_the_applied_layout_leaves_room()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.ReachLevel(12); // unlocks the second layout
        game.CloseNewPanels();
        Layouts.CopyLayout(0, _secondLayout);
        game.Until(static () => Layouts.GetLayout(_secondLayout)?.Data.Count > 0);
        var buildings = BuildingSys.GetInstance();
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfo(0)!.HomeBuNum = (short)(buildings.GetCityBuildingInfoList().Count + 1);
        Build(game, Construction.HeroCamp, 25, 35);
        game.Until(() => !game.IsShown("Image_Building_Flag"), "no room");
        Layouts.UseLayout(_secondLayout); // has no camp
        game.Until(() => game.IsShown("Image_Building_Flag"), "room for a camp");
    }

    [Fact]
    public void Escape_closes_only_the_layout_editor()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        SceneController.singleton.Enter(E_ViewStatus.VISITOR, onEnter: null, onBack: null); // Escape must not leave this view
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0);
        game.Pass(1);
        game.Press("Btn_Race");
        Assert.True(game.IsShown("GO_Race_Tab"));
        game.Press(Key.Escape); // closes only the list of races; Button_HideTab is an invisible button behind the list
        Assert.Equal((false, false, true), (game.IsShown("GO_Race_Tab"), game.IsShown("Button_HideTab"), UIMgr.instance.PanelOpened<LayoutManagerEditor>()));
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.Equal(E_ViewStatus.VISITOR, SceneController.CurView);
    }

    [Fact]
    public void Escape_ends_only_the_choice_of_a_slot_for_a_copy()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        TestGame.Give(ResourceType.RT_AccountExp, 20_000); // unlocks the layouts
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 12);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        game.Press("Button_Copy");
        game.Until(() => game.IsShown("Button_CopyCancel"));
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.Equal((true, false), (game.IsShown("Button_Copy"), game.IsShown("Button_CopyCancel")));
    }

    /// <summary>The copy gives the buildings new ids. Until then, the player could upgrade or remove the wrong building.</summary>
    [Fact]
    public void List_stays_open_until_a_copy_has_replaced_the_layout_in_use()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.ReachLevel(12); // unlocks the second layout
        game.CloseNewPanels();
        Layouts.CopyLayout(0, _secondLayout);
        game.Until(static () => Layouts.GetLayout(_secondLayout)?.Data.Count > 0);
        Build(game, Construction.HeroCamp, 25, 35); // only in the layout in use
        var list = UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        game.Press("LayoutItem2");
        game.Press("Button_Copy");
        game.Press("LayoutItem1"); // the layout in use
        game.Pass(0.5);
        Scene.Find("Btn_Ok")!.GetComponent<Button>()!.Click(); // a usual click would last until the answer
        game.Until(() => !list.OnCloseQuery(), "the request");
        game.Until(list.OnCloseQuery, "the answer");
        Assert.Equal(0, BuildingSys.GetInstance().GetBuildingCount(Construction.HeroCamp));
    }

    /// <summary>The editor would open without the new building, or with the layout that the copy replaces. Saving would then undo the building or the copy.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Editor_does_not_open_until_a_new_building_or_a_copy_is_accepted(bool isCopy)
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        game.ReachLevel(12); // unlocks the layouts
        game.CloseNewPanels();
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        using var isSlow = new ManualResetEventSlim();
        game.Server!.Game.Received += (_, _) => isSlow.Wait(TestWait.Timeout);
        game.WaitsForServers = false;
        if (isCopy)
        {
            Layouts.CopyLayout(0, _secondLayout);
        }
        else
        {
            SelfSceneController.GetInstance().CreateBuilding(Construction.HeroCamp);
        }
        game.Press("GO_Edit/Button_Edit");
        Assert.False(UIMgr.instance.PanelOpened<LayoutManagerEditor>());
        isSlow.Set();
        game.WaitsForServers = true;
        game.Until(() => isCopy ? Layouts.GetLayout(_secondLayout) is { Data.Count: > 0 } : BuildingSys.GetInstance().GetBuildingCount(Construction.HeroCamp) == 1);
        game.Press("GO_Edit/Button_Edit");
        Assert.True(UIMgr.instance.PanelOpened<LayoutManagerEditor>());
    }

    /// <summary>The answer gives the island's buildings new ids. Until then, the player could upgrade or remove the wrong building.</summary>
    [Fact]
    public void Editor_stays_open_until_the_layout_is_saved()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout((int)_secondLayout);
        game.Pass(1);
        foreach (var button in (string[])["Button_Save", "Btn_Close"])
        {
            Scene.Find(button)!.GetComponent<Button>()!.Click(); // a usual click would last until the answer
        }
        game.Until(static () => Layouts.GetLayout(_secondLayout) is { Data.Count: > 0 });
        game.Pass(1);
        Assert.False(game.IsShown("ConfirmPanel(Clone)")); // would ask whether to save the changes, and close the editor at once if not
        game.Press(Key.Escape);
        game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
    }

    [Fact]
    public void Layout_editor_closes_if_the_connection_breaks_while_saving()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(1);
        game.Pass(1);
        game.Press("Btn_Close"); // asks whether to save the layout
        game.Pass(0.5);
        game.StopServer();
        game.Press("Btn_Ok"); // saves
        game.Pass(1);
        game.StartServer();
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !game.IsShown("Button_RemoveAll")); // a button of the editor
    }

    [Fact]
    public void Core_keeps_its_level_when_its_look_changes_back()
    {
        const int core = 1; // the kind of the normal core
        const int otherCore = 33; // the core with another look, which is a kind of its own
        using var game = TestGame.Playing();
        Layouts.CopyLayout(0, _secondLayout); // stores the normal core
        game.Until(static () => Layouts.GetLayout(_secondLayout)?.Data.Count > 0);
        game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player =>
        {
            player.Buildings[0].BuildingId = otherCore;
            player.Buildings[0].Level = player.UnlockedBuildings.Data[otherCore] = 2;
        });
        Layouts.CopyLayout(_secondLayout, 0); // brings the normal core back
        game.Until(static () => BuildingSys.GetInstance().GetBuildingCardLevel(core) == 2);
    }

    [Fact]
    public void Building_that_cannot_be_removed_keeps_its_id_while_the_layout_in_use_lacks_it()
    {
        const int goldMine = 2;
        using var game = TestGame.Playing();
        var layout = Layouts.GetLayout(Layouts.CurLayoutId)!.Data;
        var mine = layout.First(static entry => entry.BuildingId == goldMine);
        var id = mine.IndexID;
        layout.Remove(mine);
        Layouts.ReorderCurLyaout();
        layout.Add(mine);
        Layouts.ReorderCurLyaout();
        Assert.Equal(id, mine.IndexID);
    }

    /// <summary>Adds a hero camp with a hero to the second layout, and saves it. Returns how many buildings the layout has.</summary>
    private static int AddCampToSecondLayout(TestGame game)
    {
        Assert.Null(Layouts.GetLayout(_secondLayout)?.Data.FirstOrDefault()); // the layout is still empty
        game.Press("LayoutItem2");
        game.Press("Button_Edit");
        game.Pass(1);

        // Dragging the list of buildings scrolls it, and places no building.
        game.Drag("Item3", new Vector2(-400, 0));
        game.Drag("Item3", new Vector2(500, 0));

        // Scrolls to the hero camp. The list begins with the kinds that have the highest ids.
        var list = Scene.Find("Item1")!.GetComponentInParent<InfiniteScrollView2>()!;
        var campIndex = BuildingSys.GetInstance().GetUnlockBuildings()!.Keys.Count(static kind =>
            kind > Construction.HeroCamp && SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(kind)!.WhetherBuild == 1);
        list.SetContentPosByItemId(campIndex);
        game.Pass(1);
        PlaceWithLongPress(game, list.GetItem(campIndex)!.Name);
        game.Pass(1);

        var camera = CameraMove.GetInstance();
        var position = camera.Transform.Position;
        game.Press("Btn_Garrison"); // opens the list of heroes for the camp, and moves the camera there
        game.Pass(1);
        game.Press("Item0");
        game.Press("Item0"); // removes the hero again
        game.Press("Item0");
        Assert.Equal(position, camera.GetCameraPosi()); // the camera will return there
        var positionAtCamp = camera.Transform.Position;
        game.Press("BtnFlag_5"); // the flag of the camp, which is already selected; the camera moves there once more
        Assert.True(IsHeroRangeShown());
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.False(IsHeroRangeShown());
        Assert.Equal(positionAtCamp, camera.Transform.Position);

        game.Press("Button_Save");
        game.Until(() => Layouts.GetLayout(_secondLayout)?.Data.Count > 0);
        var count = Layouts.GetLayout(_secondLayout)!.Data.Count;
        // The editor has filled the empty layout with the buildings that can't be removed. A new player has no others.
        Assert.Equal(Layouts.GetLayout(0)!.Data.Count + 1, count);
        Assert.Contains(Layouts.GetLayout(_secondLayout)!.Data, static entry => entry.HeroId > 0);
        return count;

        // Whether a ring shows how far the hero can attack.
        static bool IsHeroRangeShown() => Scene.FindAll<Transform>().Any(static part => part.Owner.Name == "fightDistancent" && part.Owner.ActiveInHierarchy);
    }

    /// <summary>Places a building on the player's island, and returns its id.</summary>
    private static int Build(TestGame game, int kind, short x, short y)
    {
        var buildings = BuildingSys.GetInstance();
        buildings.CreateBuilding(kind, x, y, Flag: 0);
        game.Until(() => buildings.GetBuildingCount(kind) == 1);
        game.Pass(0.5);
        return buildings.GetCityBuildingInfoList().Find(building => building.BuildingId == kind)!.IndexId;
    }

    /// <summary>Waits until the player's island is shown. Its core is named after the cell where it begins.</summary>
    internal static void AwaitIsland(TestGame game) => game.Until(() => Scene.Find("MapPanel") is var panel && panel != null && panel.Transform.Find("25,25") != null);

    /// <summary>Holds a finger on a building in the list. This opens a description, and lifting the finger places the building.</summary>
    private static void PlaceWithLongPress(TestGame game, string control)
    {
        game.Pass(1);
        var entry = (RectTransform)Scene.Find(control)!.Transform;
        var finger = entry.ToScreen(entry.Rect.Center);
        Input.Feed.Finger(0, finger, isDown: true);
        game.Pass(1);
        Assert.True(game.IsShown("Text_Value"));
        Input.Feed.Finger(0, finger, isDown: false);
        game.Pass(0.5);
        game.Press(Key.Escape); // closes the description
        game.Pass(0.5);
    }

    /// <summary>Returns the first cell of each building.</summary>
    private static MapGridData[] BuildingsOf(MapGridData[,] grid) => [.. grid.Cast<MapGridData>().Where(static cell => cell.SeverID != -1)];
}
