using R3;
using Vantor.Data.Scheme;
using Vantor.DevTools.Dungeons;
using Vantor.Game;
using Vantor.Game.Map;
using Vantor.Sys.Hero;

namespace Vantor.Tests.DevTools;

/// <summary>
/// Tests the developers' editor for dungeons: islands that the player can attack. In the editor, a plot is a building together with the ground below it.
/// </summary>
public sealed class DungeonEditorTests : IDisposable
{
    /// <summary>Id of the dungeon that the tests create.</summary>
    private const int _newId = 4242;

    /// <summary>Id of a dungeon from the table, which has five plots.</summary>
    private const int _existingId = 12;

    /// <summary>A copy of the folder "content" that only contains the dungeons.</summary>
    private readonly string _contentFolder = Directory.CreateTempSubdirectory("vantor-test-").FullName;
    private readonly TestGame _game = TestGame.Playing();

    public DungeonEditorTests()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(DungeonsPath)!);
        File.Copy(Path.Combine(FindContent(), "data", "scheme", "Dungeon.json"), DungeonsPath);
        Scene.Load(() =>
        {
            MainScene.BuildCameras();
            new SceneObject("Root").AddComponent<UIMgr>();
            DungeonEditor.Open(_contentFolder);
        });
        _game.Until(() => _game.IsShown("btn_New") && !_game.IsShown("Pnl_Loading"));
    }

    private string DungeonsPath => Path.Combine(_contentFolder, "data", "scheme", "Dungeon.json");

    /// <summary>The dungeon that is open in the editor.</summary>
    private static DungeonCache Cache => Center.singleton.RetriveData<DungeonCache>()!;

    private static DungeonToolBuilding SelectedPlot => Cache.curEditBuildingInfo!;

    private static DungeonInfoList Table => SchemeMgr.singleton.GetDungeonInfoMgr().GetDungeonInfos();

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_contentFolder, true);
    }

    [Fact]
    public void Dungeon_can_be_built_saved_exported_and_fought()
    {
        var before = File.ReadAllText(DungeonsPath);
        BuildCoreAndCamp();
        MoveCampBesideCore();
        AddHeroToCamp();
        SaveAs(_newId);
        var saved = Table._List[_newId];
        Open(_newId);
        Assert.Equal(2, Cache.buildingDic.Count);
        _game.Press("btn_Export");

        var written = TableJson.Read<DungeonInfoList>(DungeonsPath);
        Assert.Equal(TableJson.ToSingleLine(saved), TableJson.ToSingleLine(written._List[_newId]));
        const int endOfFile = 8; // characters after the last dungeon
        Assert.StartsWith(before[..^endOfFile], File.ReadAllText(DungeonsPath)); // all other dungeons are unchanged
        Fight(saved);
    }

    [Fact]
    public void Dungeon_with_default_values_can_be_read_again()
    {
        DungeonFiles.WriteSource(new() { _List = new() { [_newId] = new() { Id = _newId, Name = "" } } }, DungeonsPath);
        Assert.Equal([_newId], TableJson.Read<DungeonInfoList>(DungeonsPath)._List.Keys);
    }

    [Fact]
    public void Dungeons_are_not_lost_or_overwritten_by_accident()
    {
        const int usedId = 11; // the id of another dungeon
        var tableBefore = TableJson.ToSingleLine(Table);
        Open(_existingId);
        Center.singleton.Controller.ExecuteCommand<Command_DeletePlot>(Cache.buildingDic[4]);
        Cache.newId = usedId;
        Center.singleton.Controller.ExecuteCommand<Command_DungeonOp>("Save");
        _game.AcceptError(); // the dungeon isn't saved over the other one
        Assert.Equal(tableBefore, TableJson.ToSingleLine(Table));

        Cache.newId = 0; // the dungeon keeps its own id
        _game.Press("btn_CloseDungeon"); // asks first, because there are unsaved changes
        _game.Pass(0.5);
        _game.Press("Btn_Cancel");
        _game.Pass(0.5);
        Assert.Equal(4, Cache.buildingDic.Count);
        _game.Press("btn_CloseDungeon");
        _game.Pass(0.5);
        _game.Press("Btn_Ok");
        _game.Pass(0.5);
        Assert.Equal(tableBefore, TableJson.ToSingleLine(Table));
        Open(_existingId);
        Assert.Equal(5, Cache.buildingDic.Count);
        _game.Press("btn_SaveOrDel"); // without changes the button deletes the dungeon, so it asks first
        _game.Pass(0.5);
        _game.Press("Btn_Cancel");
        _game.Pass(0.5);
        Assert.Equal(tableBefore, TableJson.ToSingleLine(Table));
    }

    [Fact]
    public void Edited_number_is_kept_exactly_and_other_fields_stay_valid()
    {
        Open(_existingId);
        var dungeon = Cache.dungeonInfo!;
        _game.Press("Pnl_DungeonInfo/input_Skin");
        _game.Press(Key.Backspace);
        _game.Type("Pnl_DungeonInfo/input_Skin", "16777217"); // the first whole number that a float can't hold
        _game.Press(Key.Enter);
        _game.Pass(0.1);
        Assert.Equal((16_777_217, "16777217"), (dungeon.Skin, _game.TextOf("Pnl_DungeonInfo/input_Skin")));
        Assert.True(dungeon.AllHeroMapLv >= 1); // the level of the hero handbook. The table has none, so the editor sets the lowest one
        Assert.Equal(dungeon.Id, Cache.newId);
    }

    /// <summary>The editor only lists heroes who stand in a slot of their building.</summary>
    [Fact]
    public void Each_hero_in_the_table_stands_in_a_slot()
    {
        foreach (var plot in Table._List.Values.SelectMany(static dungeon => dungeon.DungeonBuildingInfoList))
        {
            var size = DungeonEditor.GetBuildingSize(plot);
            var slots = Panel_GarrisonList.GetGarrisonPoints((int)size.X, DungeonEditor.GetRealPos(new(plot.PosX, plot.PosY), size)).Select(Panel_GarrisonList.CellOf);
            Assert.Equal(plot.characters.Count, slots.Intersect(plot.characters.Select(static hero => (hero.PosX, hero.PosY))).Count());
        }
    }

    /// <summary>Returns the repository's folder "content".</summary>
    internal static string FindContent()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "data")))
        {
            folder = Path.GetDirectoryName(folder)!;
        }
        return Path.Combine(folder, "content");
    }

    private static (int X, int Y) CellOf(DungeonToolBuilding plot) => (plot.dungeonBuildingInfo.PosX, plot.dungeonBuildingInfo.PosY);

    private void BuildCoreAndCamp()
    {
        const int heroCamp = 7;
        _game.Press("btn_New");
        _game.Press("tgl_BuildingCore");
        _game.Press("btn_Create");
        _game.Pass(0.2);
        // Plots must be connected to the core. This cell belongs to the core itself, which also counts as connected.
        Assert.True(DungeonEditor.IsConnection(MapData.GetInstance().GetInteriorGrid()[25, 25]));
        _game.Type("Pnl_PlotList/input_Search", "Hero camp");
        _game.Press(Key.Enter);
        _game.Pass(0.2);
        _game.Press("Plot_0");
        _game.Pass(0.2);
        Assert.Equal((heroCamp, 2), (SelectedPlot.dungeonBuildingInfo.BuildingID, Cache.buildingDic.Count));
    }

    /// <summary>Drags the camp onto the core, where it can't stand, and then beside the core.</summary>
    private void MoveCampBesideCore()
    {
        var campSize = new Vector2(6, 6); // in cells
        var cell = CellOf(SelectedPlot);
        Drag(SelectedPlot, Cache.buildingDic[1].Transform.Position); // the core
        Assert.Equal(cell, CellOf(SelectedPlot));
        Drag(SelectedPlot, DungeonEditor.GetRealPos(new(35, 27), campSize));
        Assert.Equal((35, 27), CellOf(SelectedPlot));
        Assert.True(DungeonEditor.IsConnection(MapData.GetInstance().GetInteriorGrid()[35, 27]));
        Assert.False(DungeonEditor.IsConnection(MapData.GetInstance().GetInteriorGrid()[24, 25])); // an empty cell
    }

    /// <summary>Adds a hero to the camp, and changes the hero's level.</summary>
    private void AddHeroToCamp()
    {
        _game.Press("tgl_Garrison");
        _game.Pass(0.2);
        _game.Press("Garrison_0/img_Preview");
        _game.Pass(0.2);
        _game.Type("Pnl_CharacterList/input_Search", "2001");
        _game.Press(Key.Enter);
        _game.Pass(0.2);
        _game.Press("Character_1");
        _game.Pass(0.2);
        var guard = Assert.Single(SelectedPlot.dungeonBuildingInfo.characters);
        Assert.Equal((2001, 36, 32), (guard.CharacterID, guard.PosX, guard.PosY)); // in the camp's first slot

        // Selecting the hero's marker opens a card, which shows the same values as the list.
        MessageBroker.Default.Publish(new MessageEnum.OnSelectGarrisonBase(0, Screen.Size / 2));
        _game.Pass(0.1);
        _game.Type("GarrisonDataCell/input_Level", "7"); // after the 1 that is already there
        _game.Press(Key.Enter);
        _game.Pass(0.1);
        Assert.Equal("17", _game.TextOf("Garrison_0/input_Level"));
    }

    /// <summary>Saves the dungeon with another id, and closes it.</summary>
    private void SaveAs(int id)
    {
        _game.Press("Pnl_DungeonInfo/input_ID");
        // Deletes the old id.
        for (var digit = 0; digit < 5; digit++)
        {
            _game.Press(Key.Backspace);
        }
        _game.Type("Pnl_DungeonInfo/input_ID", id.ToString());
        _game.Press(Key.Enter);
        _game.Press("btn_SaveOrDel");
        _game.Pass(0.2);
        _game.Press("btn_CloseDungeon");
        _game.Pass(0.2);
        Assert.Empty(Cache.buildingDic);
    }

    private void Open(int dungeon)
    {
        _game.Type("input_OpenDungeonID", dungeon.ToString());
        _game.Press("dropdown_Open");
        _game.Pass(0.2);
    }

    /// <summary>Holds a finger on a plot until the plot is lifted, and drags it to a point.</summary>
    private void Drag(DungeonToolBuilding plot, Vector3 to)
    {
        var camera = Camera.Main!;
        Input.Feed.Finger(0, ToScreen(plot.Transform.Position), isDown: true);
        _game.Pass(1);
        Input.Feed.Finger(0, ToScreen(to), isDown: true);
        _game.Pass(0.1);
        Input.Feed.Finger(0, ToScreen(to), isDown: false);
        _game.Pass(0.1);

        Vector2 ToScreen(Vector3 position) => new(camera.WorldToScreenPoint(position).X, camera.WorldToScreenPoint(position).Y);
    }

    /// <summary>Restarts the game, and plays a practice battle in the dungeon to its end.</summary>
    private void Fight(DungeonInfo dungeon)
    {
        var results = new List<int>();
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Table._List.Add(_newId, dungeon);
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(end => results.Add(end.result));
        var hero = HeroSys.GetInstance().GetHeroList()[0];
        (hero.BaseId, hero.Level) = (1, 60); // stationed at the core, because only stationed heroes fight
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, 0, _newId, _newId); // the 0 isn't used; both sides get the dungeon's buildings
        _game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        // A practice battle publishes two BattleEnd messages: first the result of the battle rules, then the final result.
        for (var second = 0; second < 180 && results.Count < 2; second++)
        {
            _game.Pass(1);
        }
        Assert.NotEmpty(results);
    }
}
