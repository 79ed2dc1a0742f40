using Vantor.ABManager.auto;
using Vantor.Data.Language;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Render;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Item;
using Vantor.Sys.Quest;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Build;
using BuildingInfo_AttributeItem = Vantor.UI.Build.Info.BuildingInfo_AttributeItem;

namespace Vantor.Tests;

/// <summary>Tests the building screens with a local server.</summary>
public sealed partial class BuildingScreenTests
{
    // Kinds of buildings, and the items that are their cards.
    private const int _core = 1;
    private const int _goldMine = 2;
    private const int _goldVault = 30;
    private const int _goldVaultCards = 1400030;
    private const int _heroCamp = 7;
    private const int _coreOfStone = 32;
    private const int _watchtower = 9;
    private const int _skywardTower = 36;
    private const int _watchtowerCards = 1400009;
    private const int _arrowTower = 40;
    private const int _arrowTowerCards = 1400040;
    private const int _catapultCards = 1400041;
    private const int _ballistaCards = 1400045;

    /// <summary>An item that shortens an upgrade.</summary>
    private const int _hourglass = 5102;

    // Resources, which have negative numbers among the items.
    private const int _gold = -1;
    private const int _crystal = -3;

    /// <summary>Stands for all races in lists of buildings.</summary>
    private const int _allRaces = 0;

    /// <summary>Finds a building whatever its level is.</summary>
    private const int _anyLevel = -1;

    private static BuildingSys Buildings => BuildingSys.GetInstance();

    [Fact]
    public void Building_chosen_from_the_list_is_placed_on_the_island()
    {
        using var game = AtHome();
        var selectedRace = -1;
        var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
        list.InitLayList(_allRaces);
        list.OnLayListPanelCloseEvent += race => selectedRace = race;

        Assert.Equal(["Hero camp", "Arrow tower", "Crystal well", "Gold mine"], ListedBuildings()); // buildings that already stand come last
        game.Press("Button_Race_Item3");
        Assert.Equal(["Crystal well"], ListedBuildings());
        game.Press("Button_Race_Item7"); // the list has no buildings of the shadow race, so its tab can't be selected
        Assert.Equal(["Crystal well"], ListedBuildings());
        game.Press("Button_Race_Item2");
        game.Press("Button_Self"); // presses the last building in the list, the gold mine: a second one isn't allowed
        Assert.Equal(1, Buildings.GetBuildingCount(_goldMine));
        PressIn("Button_Self", 0);

        game.Until(() => Buildings.GetBuildingCount(_heroCamp) == 1);
        game.Pass(1);
        Assert.False(game.IsShown("BuildingLayListPanel(Clone)"));
        Assert.False(Buildings.CanUpgrade(Buildings.GetBuildingData(_heroCamp, _anyLevel), CheckRes: true)); // the level of a hero camp rises with the core instead
        Assert.Equal(1, selectedRace); // Button_Race_Item2 stands for race 1, because the first button stands for all races
    }

    [Fact]
    public void Building_dragged_from_the_list_is_placed_on_the_island()
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<BuildingLayListPanel>().InitLayList(_allRaces);
        game.Pass(1);
        game.Drag("Building40", new Vector2(60, 330)); // from the arrow tower in the list to a free place on the island
        game.Until(() => Buildings.GetBuildingCount(_arrowTower) == 1, "the tower");
        game.Until(() => !game.IsShown("BuildingLayListPanel(Clone)"), "the island");
    }

    [Fact]
    public void Card_raises_the_level_of_its_kind_of_building()
    {
        using var game = AtHome();
        var panel = UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>();
        panel.ShowBuildingInfo(_arrowTower);

        game.Press("Button_Upgrade");
        Assert.True(game.IsShown("AcquisitionModePanle(Clone)")); // lists where to get cards: the player has none
        game.Press(Key.Escape);
        Give(game, _arrowTowerCards, 1);
        game.Press("Button_Upgrade");
        game.Until(() => game.IsShown("BuildingLevelUpGradeShowPanel(Clone)"));

        // Screens show levels from 1 on, the code counts them from 0.
        Assert.Equal("Lv.2", game.TextOf("Text_CurLv"));
        Assert.Equal("Lv.2 / 20", game.TextOf("Text_Lv"));
        Assert.Equal(1, Buildings.GetBuildingCardLevel(_arrowTower));

        // The panel with the improvements closes at once if the player closes the panel below it.
        game.Pass(1);
        Assert.True(game.IsShown("BuildingLevelUpGradeShowPanel(Clone)"));
        panel.Close();
        game.Pass(1);
        Assert.False(game.IsShown("BuildingLevelUpGradeShowPanel(Clone)"));
    }

    [Fact]
    public void Button_of_the_building_list_has_no_arrow_if_the_core_is_too_low_for_the_upgrade()
    {
        using var game = AtHome();
        var levels = Buildings.GetUnlockBuildings()!;
        levels.Clear();
        levels[_arrowTower] = 3;
        Give(game, _gold, 100_000);
        Give(game, _arrowTowerCards, 100);
        Assert.True(game.IsShown("Image_Build_Flag"));
        levels[_arrowTower] = 4; // the next level requires a higher core
        Give(game, _arrowTowerCards, 1);
        Assert.False(game.IsShown("Image_Build_Flag"));
    }

    /// <summary>Skills improve at each fifth level of the building. The building 42 is a frost fountain, 45 a ballista, which has no skill.</summary>
    [Theory]
    [InlineData(42, 5, "Lv.1 Lv.2")]
    [InlineData(42, 6, null)]
    [InlineData(42, 20, "Lv.4 Lv.5")]
    [InlineData(45, 5, null)]
    public void Upgrade_announces_a_better_skill_at_each_fifth_level(int building, int level, string? skillLevels)
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<BuildingLevelUpGradeShowPanel>().ShowView(building, level);
        Assert.Equal(skillLevels, game.IsShown("GO_Skill") ? $"{game.TextOf("Text_SkillLevel1")} {game.TextOf("Text_SkillLevel2")}" : null);
    }

    [Theory]
    [InlineData(_goldMine)]
    [InlineData(_goldVault)] // 0
    public void Resource_buildings_show_their_output(int building)
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.AttributeTipPanel>().ShowTipPanel(building);
        Assert.Contains(Scene.FindAll<Label>(), static label => label.Owner.ActiveInHierarchy && label.Text == "Output per hour");
    }

    /// <summary>The building's skill has level 4 from building level 15 on, and its last level, 5, from building level 20 on.</summary>
    [Fact]
    public void Skill_tip_shows_all_levels_that_the_building_can_reach()
    {
        const int building = 10;
        const int skillAtLevel4 = 201014;
        using var game = AtHome();
        var tip = UIMgr.instance.OpenPanel<Vantor.UI.Hero.SkillTip>();
        tip.ShowBuildingSkill(skillAtLevel4, building);
        Assert.Equal("Unlocked", game.TextOf("Text_unlcok"));
        game.Press("SkillTip(Clone)/Button_Next");
        Assert.Equal(("Unlocks at building level 20", false), (game.TextOf("Text_unlcok"), game.IsShown("SkillTip(Clone)/Button_Next")));
        tip.ShowBuildingSkill(skillAtLevel4 + 1, building);
        Assert.Equal("Max level", game.TextOf("Text_unlcok"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Unplaced_building_can_be_placed_from_its_info_panel(bool isOnWorldMap)
    {
        using var game = AtHome();
        Give(game, _goldVaultCards, 1);
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        game.ClosePanels();
        if (isOnWorldMap)
        {
            Assert.True(SceneController.singleton.EnterWorldMap());
            game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        }
        var panel = UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>();
        panel.ShowBuildingInfo(_goldVault);

        Assert.Equal("Place it", game.TextOf("Button_Upgrade"));
        game.Press("Button_Upgrade");
        game.Until(() => Buildings.GetBuildingCount(_goldVault) == 1);
        Assert.False(game.IsShown("BuildingInfoPanel(Clone)"));
    }

    [Fact]
    public void Locked_upgrade_links_to_the_required_building()
    {
        using var game = AtHome();
        Give(game, _gold, 100_000);
        Give(game, _crystal, 100_000);
        var mine = Buildings.GetBuildingData(_goldMine, _anyLevel)!;
        Upgrade(game, mine, 4);
        var panel = UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>();
        panel.ShowBuildingInfo(_goldMine);

        Assert.False(game.IsShown("Button_Upgrade"));
        Assert.Equal("Needs Grove core at level 4.", game.TextOf("Text_LockTip"));
        game.Press("Button_Needed");
        Assert.Equal("Grove core", panel.SkinObject.GetComponent<ControlIndex>()!.Get<Label>("Text_Name").Text);
        Assert.Equal("Its level sets how much you can build.", game.TextOf("Text_Tip"));
        Assert.StartsWith("Next: ", game.TextOf("Text_NextLevel"), StringComparison.Ordinal);
    }

    [Fact]
    public void Sort_button_has_the_language_that_was_chosen_after_the_start()
    {
        using var game = AtHome(); // starts the game in English, and loads the skin of the building list
        var texts = GameStringMgr.GetInstance();
        texts.ChangeLangue(texts.GlobalInfo.GlobalList.Find(static language => language.PathName == "cn")!.LanguageId);
        UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(_allRaces);
        Assert.Equal("等级", game.TextOf("Button_Sort"));
    }

    [Fact]
    public void New_buildings_are_presented_one_by_one_after_panels_close()
    {
        using var game = AtHome();
        var list = UIMgr.instance.OpenPanel<BuildingListViewPanel>();
        list.Show(_allRaces);
        Give(game, _catapultCards, 1);
        Give(game, _ballistaCards, 1);
        game.Pass(1);
        Assert.False(game.IsShown("UnLockNewBuildingPanel(Clone)"));

        list.Close();
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        Assert.Equal(("Catapult", "Unlocks at core level 2"), (game.TextOf("Text_Name"), game.TextOf("Text_When")));
        game.Pass(1);
        game.Press("HeroPositionList"); // opens a tip that is aligned with the left edge of this button
        game.Pass(1);
        Assert.Equal(LeftOf("HeroPositionList"), LeftOf("HeroPositionPanel(Clone)/Image_Base"), 0.01f);
        game.Press("TipsPaneBase(Clone)"); // closes the tip
        game.Pass(1);
        Assert.Equal("Catapult", game.TextOf("UnLockNewBuildingPanel(Clone)/Text_Name"));
        game.Press("Button_Bg");
        game.Until(() => game.TextOf("UnLockNewBuildingPanel(Clone)/Text_Name") == "Ballista");
        game.Pass(0.5);
        game.Press("Button_Bg");
        game.Pass(1);
        Assert.False(game.IsShown("UnLockNewBuildingPanel(Clone)"));

        static float LeftOf(string control) => Scene.Find(control)!.Transform is RectTransform rect ? rect.TransformPoint(new Vector3(rect.Rect.Min, 0)).X : 0;
    }

    [Fact]
    public void Closing_an_info_panel_opened_by_a_quest_also_closes_the_list_behind_it()
    {
        using var game = AtHome();
        // Does what a click on the quest's button does.
        new QuestDecomposerFactory().GetQuestDecomposer(QuestId: 0, new QuestStepInfo { SubType = (int)Goal.BuildingLevel, QuestValue1 = _arrowTower }).Implement();
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
        Assert.True(UIMgr.instance.PanelOpened<BuildingListViewPanel>());
        game.Press("BuildingInfoPanel(Clone)/Btn_Close");
        game.Pass(0.5);
        Assert.False(UIMgr.instance.HasPanel());
    }

    [Fact]
    public void Closing_the_panel_about_an_upgrade_that_a_quest_asks_for_leads_back_to_the_island()
    {
        using var game = AtHome();
        PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gold] = 0;
        new QuestDecomposerFactory().GetQuestDecomposer(QuestId: 0, new QuestStepInfo { SubType = (int)Goal.BuildingLevel, QuestValue1 = _goldMine }).Implement();
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
        game.Press("BuildingInfoPanel(Clone)/Button_Upgrade");
        game.Until(() => game.IsShown("BuildingUpgradePanel(Clone)"), "the panel that shows what is missing");
        game.Pass(1);
        game.Press(Key.Escape);
        game.Pass(0.5);
        Assert.False(UIMgr.instance.HasPanel());
    }

    [Fact]
    public void Double_click_on_finish_does_not_start_the_next_upgrade()
    {
        using var game = AtHome();
        var mine = UpgradeGoldMine(game, 3);
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: false);
        game.Until(() => mine.EndTime > 0);
        game.Until(() => game.TextOf("Text_BuildingList") == "1/2", "a builder at work");
        UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>().ShowBuildingInfo(_goldMine);
        game.Pass(1);
        Assert.Equal("Finish for free", game.TextOf("Button_Upgrade"));
        game.Press("Button_Upgrade");
        game.Until(() => game.TextOf("Button_Upgrade") == "Upgrade");
        game.Press("Button_Upgrade"); // the second click
        game.Pass(1);
        Assert.Equal(0, mine.EndTime);

        var (crystals, price) = (PlayerSys.GetInstance().GetResource_Crystal(), game.TextOf("GO_Price/Text_Crystal"));
        game.Press("Button_Upgrade"); // a later click
        game.Until(() => mine.EndTime > 0);
        Assert.Equal($"{crystals - PlayerSys.GetInstance().GetResource_Crystal()}", price);
    }

    [Fact]
    public void Building_finished_behind_a_screen_is_celebrated_when_the_screen_has_closed()
    {
        using var game = AtHome();
        var mine = UpgradeGoldMine(game, 3);
        game.Pass(3); // until the effects of these upgrades are over
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: false);
        game.Until(() => mine.EndTime > 0);
        UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>().ShowBuildingInfo(_goldMine);
        game.Pass(1);
        game.Press("Button_Upgrade");
        game.Until(() => mine.Level == 4);
        game.Pass(1);
        Assert.Equal("Building_Finished", Sounds.Heard[^1]);
        Assert.False(IsCelebrated());
        game.Press(Key.Escape);
        game.Until(IsCelebrated, "the effect on the island");
        Assert.Null(Scene.Find("effect1GD")); // the scaffolding

        static bool IsCelebrated() => Scene.FindAll<SuppliesAnimation>().Any(static effect => effect.Owner.Name == "closeUpLevel");
    }

    [Fact]
    public void The_core_changes_its_look()
    {
        using var game = AtHome();
        SelectBuilding(game, _core);
        var panel = UIMgr.instance.OpenPanel<Vantor.UI.Build.Info.BuildingInfoPanel>();
        panel.ShowBuildingInfo(_core);
        Assert.Equal(3, Scene.FindAll<Vantor.UI.Build.Info.BuildingInfo_SkinItem>().Count); // the core has three looks
        PressIn("Button_Item", 2);
        Assert.Contains("arena tier 2", game.TextOf("Text_UnlockTip"));
        PressIn("Button_Item", 1);
        game.Press("Button_Use");
        game.Until(() => Buildings.GetCenterBuildingData()!.BuildingId == _coreOfStone);
        game.Pass(0.1);

        Assert.Equal("Stone core", panel.SkinObject.GetComponent<ControlIndex>()!.Get<Label>("Text_Name").Text);
        Assert.True(BuildingMove.GetInstance().GetselectGo() != null); // still selected, although its object has been replaced

        panel.ShowBuildingInfo(_goldMine);
        Buildings.ChangeBuilding(Buildings.GetCenterBuildingData()!.IndexId, _core); // as if the answer to "Use" came late
        game.Until(() => Buildings.GetCenterBuildingData()!.BuildingId == _core);
        game.Pass(0.1);
        Assert.Equal("Gold mine", panel.SkinObject.GetComponent<ControlIndex>()!.Get<Label>("Text_Name").Text);

        panel.Close();
        SelfSceneController.GetInstance().LookAtBuilding(Buildings.GetBuildingData(_goldMine, _anyLevel)!.IndexId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Until(() => game.IsShown("Btn_Upgrade"), "the gold mine's buttons");
        Buildings.ChangeBuilding(Buildings.GetCenterBuildingData()!.IndexId, _coreOfStone);
        game.Until(() => !game.IsShown("Btn_Upgrade")); // they couldn't be closed any more, because the mine's object has been replaced
    }

    [Fact]
    public void Hourglasses_speed_up_a_construction_until_completion_is_free()
    {
        using var game = AtHome();
        Give(game, _hourglass, 5);
        var mine = UpgradeGoldMine(game, 6);
        UIMgr.instance.OpenPanel<BuildingUpgradePanel>().TurnToUpgradeView(mine);
        game.Press("UpgradeBtn");
        game.Until(() => mine.EndTime > Construction.FreeSeconds);

        UIMgr.instance.OpenPanel<BuildingSpeedUpPanle>().Show(mine, Refresh: false);
        game.Press("Button_UserItem");
        game.Until(() => mine.EndTime is > 0 and < Construction.FreeSeconds);
        game.Pass(1);
        Assert.Equal((true, false), (game.IsShown("Button_Free"), game.IsShown("Button_UserItemMulti"))); // another hourglass would be wasted
        UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        game.Press("Button_FreeComplete");
        game.Until(() => mine.Level == 7);
        game.Pass(1);

        Assert.False(game.IsShown("BuildingQueuePanel(Clone)"));
        Assert.False(game.IsShown("BuildingSpeedUpPanle(Clone)"));
    }

    /// <summary>With a slow server, the player may click again. The row of a used-up item disappears, and the next one takes its place.</summary>
    [Fact]
    public void Click_on_an_hourglass_that_is_used_up_uses_no_other_one()
    {
        const int smallHourglass = 5101;
        using var game = AtHome();
        Give(game, _hourglass, 1);
        var mine = UpgradeGoldMine(game, 6);
        game.CloseNewPanels();
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: false);
        game.Until(() => mine.EndTime > 0);
        game.Server!.Game.ChangePlayer(PlayerSys.OwnId, player => player.Buildings.Find(building => building.IndexId == mine.IndexId)!.DoneAt += 1000);
        UIMgr.instance.OpenPanel<BuildingSpeedUpPanle>().Show(mine, Refresh: false);
        game.Pass(1);
        Buildings.UpgradeBuilding(mine.IndexId, smallHourglass, ItemSys.GetInstance().GetItemCount(smallHourglass)); // as if the answer to earlier clicks came late
        game.Until(() => mine.EndTime > 500);
        var count = ItemSys.GetInstance().GetItemCount(_hourglass);
        game.Press("Button_UserItem");
        game.Pass(2);
        Assert.Equal(count, ItemSys.GetInstance().GetItemCount(_hourglass));
        game.Press("Button_UserItem");
        game.Until(() => ItemSys.GetInstance().GetItemCount(_hourglass) < count);
    }

    [Fact]
    public void Upgrade_finished_for_gems_is_not_offered_for_free_meanwhile()
    {
        using var game = AtHome();
        TestGame.Give(ResourceType.RT_Gem, 1000);
        var mine = UpgradeGoldMine(game, 6);
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: false);
        game.Until(() => mine.EndTime > Construction.FreeSeconds);

        UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        game.Pass(0.5);
        PressIn("Button_Use", 0); // opens the panel for speeding up the upgrade
        game.Press("Button_UserGem");
        game.Press("BuyResourcePanel(Clone)/Btn_Close"); // the player doesn't agree
        game.Pass(1);
        Assert.Equal(6, mine.Level);
        game.Press("Button_UserGem");
        game.Press("Btn_Buy");
        game.Until(() => game.IsShown("Button_Free") || !game.IsShown("BuildingSpeedUpPanle(Clone)"), "the end of the upgrade");

        Assert.False(game.IsShown("Button_Free"));
        Assert.Equal(7, mine.Level);
    }

    [Fact]
    public void Name_of_a_value_can_contain_a_colon()
    {
        using var stage = new Stage();
        var layer = Stage.Panels.GetLayer(UILayer.Main);
        var row = SceneObject.Instantiate(ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_AttributeItem_prefab.LoadTemplate(), layer);
        row.AddComponent<BuildingInfo_AttributeItem>().ShowInfo("Holds: gold:400000:6013"); // the name, the value, and the number of an icon
        Assert.Equal(("Holds: gold", "400000"), (row.Controls().Get<Label>("Text_Name").Text, row.Controls().Get<Label>("Text_Value").Text));
    }

    [Fact]
    public void Info_button_of_the_upgrade_describes_the_building()
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<BuildingUpgradePanel>().SetBuildingInfo(Buildings.GetBuildingData(_goldMine, _anyLevel)!);
        game.Press("Button_Info");
        var description = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_goldMine)!.TextId;
        game.Until(() => Scene.FindAll<Label>().Any(label => label.Owner.ActiveInHierarchy && label.Text == GameStringMgr.GetInstance().GetGameString(description)));
    }

    [Fact]
    public void Idle_builder_opens_the_list_of_buildings()
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        game.Pass(0.5);
        PressIn("Button_Use", 0);
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)") && !game.IsShown("BuildingQueuePanel(Clone)"));
        PressIn("Button_Self", 0);
        game.Until(() => Buildings.GetBuildingCount(_heroCamp) == 1);
        game.Pass(1);

        // When all buildings are on the island, the button opens the list of building cards.
        while (Buildings.GetCityUnBuildCount() > 0) // the number of buildings that can still be built
        {
            Buildings.GetCityBuildingInfoList().Add(new BuildingData { BuildingId = _heroCamp });
        }
        UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        game.Pass(0.5);
        PressIn("Button_Use", 0);
        game.Until(() => game.IsShown("BuildingListViewPanel(Clone)"), "the cards");
    }

    [Fact]
    public void New_players_see_at_which_level_they_get_a_second_builder()
    {
        using var game = AtHome();
        UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
        game.Pass(0.5);
        var rows = Scene.FindAll<BuildingQueuePanel_QueueItem>().Select(static row => row.GetComponent<ControlIndex>()!)
            .Select(static controls => (controls.Get<Label>("Text_Tip").Text, HasButton: controls.Get("Button_Use").ActiveSelf));
        Assert.Equal([("Ready for work", true), ("Unlocks at level 5", false), ("Get an extra builder from the mall.", true)], rows);
        PressIn("Button_Use", 1); // the second visible button; it leads to the mall
        game.WaitForMessage("Unlocks at level 4");
    }

    [Fact]
    public void Tower_can_change_only_into_unlocked_forms()
    {
        using var game = AtHome();
        game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_AccountExp, 200);
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level == 3);
        Assert.True(Buildings.CanUpgrade(Buildings.GetCenterBuildingData(), CheckRes: true)); // to the highest level that a player of level 3 can have
        Upgrade(game, Buildings.GetCenterBuildingData()!, 1);
        Give(game, _watchtowerCards, 1);
        SelfSceneController.GetInstance().CreateBuilding(_watchtower);
        game.Until(() => Buildings.GetBuildingCount(_watchtower) == 1);
        var tower = Buildings.GetBuildingData(_watchtower, _anyLevel)!;
        UIMgr.instance.CloseAll();

        UIMgr.instance.OpenPanel<BuildingChangePanel>().Show(tower.IndexId);
        PressIn("ItemBtn", 1);
        Assert.Equal("Siege tower", game.TextOf("Text_BName"));
        game.Press("Button_Change"); // has no effect, because the siege tower is locked
        Assert.Equal(_watchtower, tower.BuildingId);
        PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Crystal] = 0; // the change costs only gold, unlike an upgrade
        Assert.False(Buildings.CanUpgrade(Buildings.GetBuildingData(_goldMine, _anyLevel), CheckRes: true));
        Give(game, _gold, 1);
        game.Until(() => game.TextOf("Text_BName") == "Skyward tower"); // the selection is reset when the player's resources change
        game.Press("Button_Change");
        game.Until(() => tower.BuildingId == _skywardTower);

        // With a slow server, the player may have selected another building, whose buttons are at the same place. The core is never held.
        UIMgr.instance.CloseAll();
        foreach (var other in (int[])[_goldMine, _core])
        {
            SelectBuilding(game, other);
            MapView.GetInstance().ChangeBuilding(tower.IndexId, _skywardTower, tower.Level); // as if the answer came late
            game.Pass(0.5);
            Assert.False(game.IsShown("Btn_UpgradeCancel")); // "Remove"
        }
    }

    private static void SelectBuilding(TestGame game, int kind)
    {
        SelfSceneController.GetInstance().LookAtBuilding(Buildings.GetBuildingData(kind, _anyLevel)!.IndexId, Vector2.Zero, buildingUp: true, showBuildingList: false);
        game.Pass(1);
    }

    /// <summary>Starts a game, and waits until it has loaded the player's buildings and items.</summary>
    private static TestGame AtHome()
    {
        var game = TestGame.Playing();
        game.Until(() => Buildings.GetUnlockBuildings() != null && Buildings.GetCenterBuildingData() != null && ItemSys.GetInstance().GetItemDataList() != null);
        return game;
    }

    /// <summary>Returns the names of the buildings in the list, from left to right.</summary>
    private static string[] ListedBuildings() =>
        [.. Scene.FindAll<BuildingLayListItem>().OrderBy(static card => card.Transform.LocalPosition.X).Select(static card => card.GetComponent<ControlIndex>()!.Get<Label>("Text_Name").Text)];

    /// <summary>Presses the button with this name in one of several cells.</summary>
    private static void PressIn(string button, int cell) => Scene.FindAll<Button>().Where(found => found.Owner.Name == button).ElementAt(cell).Click();

    /// <summary>Gives the player an item or a resource.</summary>
    private static void Give(TestGame game, int item, int count)
    {
        var before = Held();
        game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), item, count);
        game.Until(() => Held() > before);

        long Held() => item < 0 ? PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)(-item)] : ItemSys.GetInstance().GetItemCount(item);
    }

    /// <summary>Upgrades the gold mine, with everything that this requires, and returns it.</summary>
    private static BuildingData UpgradeGoldMine(TestGame game, int times)
    {
        Give(game, _gold, 100_000);
        Give(game, _crystal, 100_000);
        game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_AccountExp, 1100);
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level == 7);
        Upgrade(game, Buildings.GetCenterBuildingData()!, 3);
        var mine = Buildings.GetBuildingData(_goldMine, _anyLevel)!;
        Upgrade(game, mine, times);
        return mine;
    }

    /// <summary>Upgrades a building that has its first level, and finishes each upgrade at once.</summary>
    private static void Upgrade(TestGame game, BuildingData building, int times)
    {
        for (var level = 1; level <= times; level++)
        {
            Buildings.UpgradeBuilding(building.IndexId, LimitCompletion: false);
            game.Until(() => building.EndTime > 0);
            Buildings.UpgradeBuilding(building.IndexId, LimitCompletion: true);
            game.Until(() => building.Level == level);
        }
    }
}
