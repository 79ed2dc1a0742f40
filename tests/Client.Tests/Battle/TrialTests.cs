using R3;
using Vantor.Battle.Components;
using Vantor.Sys.Hero;
using Vantor.UI;

namespace Vantor.Tests.Battle;

/// <summary>
/// Tests battles that the client runs without the game server: practice battles, the newcomer's first battle, and the hero show. In the hero show,
/// developers see the skills of heroes.
/// </summary>
public sealed class TrialTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Practice_battle_can_be_won_and_leaves_no_objects_behind()
    {
        const int maxSeconds = 180;
        const int victory = 1;
        // The battle rules report the end (source 0), then the client's built-in server (source 1).
        var results = new List<(int Source, int Result)>();
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(end => results.Add((end.source, end.result)));
        var hero = HeroSys.GetInstance().GetHeroList()[0];
        (hero.BaseId, hero.Level) = (1, 40); // stationed in the core, whose id is 1

        RequestPracticeBattle(dungeon: 1);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        for (var i = 0; i < maxSeconds && results.Count < 2; i++)
        {
            _game.Pass(1);
        }

        Assert.Equal([(0, victory), (1, victory)], results);
        Assert.Contains(Battle.comp_DataMgr!.roleDatas.Values, static role => role.CoreDamage > 0);
        Battle.ForceCloseBattle();
        SceneController.singleton.Back();
        _game.Pass(1);
        Assert.Equal((E_CombatPhase.Exit, E_ViewStatus.HOME), (Battle.ECombatPhase, SceneController.CurView));
        Assert.Null(Scene.Find("BattleField_Entity"));
    }

    [Fact]
    public void Player_can_give_up_a_practice_battle_and_close_the_result()
    {
        RequestPracticeBattle(dungeon: 1);
        _game.Until(() => _game.IsShown("Button_Exit"), "the start");
        _game.Pass(3);
        _game.Press("Button_Exit");
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        Assert.False(_game.IsShown("GO_Victory"));
        _game.Press(Key.Escape);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the island");
    }

    [Fact]
    public void Practice_battle_shows_the_power_of_the_enemy_heroes()
    {
        RequestPracticeBattle(dungeon: 106);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        var data = Battle.comp_DataMgr!;
        var power = (ulong)data.TryGetRoleData(data.targetUID)!.powerReal;
        Assert.NotEqual(0ul, power);
        Assert.Equal(UITools.GetInstance().ShowNumber(power), _game.TextOf("BattleInfoPanel(Clone)/Text_RCombat"));
    }

    [Fact]
    public void All_heroes_and_buildings_of_the_first_battle_are_preloaded()
    {
        int[] dungeons = [12, 13]; // the newcomer's island and the imps' nest
        var table = SchemeTable.Read<DungeonInfoList>();
        var buildings = dungeons.SelectMany(dungeon => table._List[dungeon].DungeonBuildingInfoList).ToList();
        var preloaded = SchemeTable.Read<FirstBattlePreloadInfo>();
        Assert.Equal(buildings.Select(static building => building.BuildingID).ToHashSet(), preloaded.BuildingList.Select(static building => building.BuildingId).ToHashSet());
        Assert.Equal(buildings.SelectMany(static building => building.characters).Select(static hero => hero.CharacterID).ToHashSet(), preloaded.HeroIdList.ToHashSet());
    }

    /// <summary>The system that requests the battle can cover the field with its own screen.</summary>
    [Fact]
    public void Battle_is_built_only_after_the_field_is_covered()
    {
        using var covered = new Subject<Unit>();
        var loadResults = new List<int>();
        Battle.SetLoading(static () => { }, covered, result => loadResults.Add(result.resp), isAsync: true);
        RequestPracticeBattle(dungeon: 1);
        _game.Pass(2);
        Assert.Equal(E_CombatPhase.PREPARE, Battle.ECombatPhase);
        Assert.Empty(Sys_DataMgr.Get_AllEntity(E_Entity.Build));

        covered.OnNext(Unit.Default);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        Assert.Equal([1], loadResults); // 1: the battle is loaded
    }

    [Fact]
    public void Battle_can_start_after_the_scheduler_was_disposed()
    {
        Battle.Dispose();
        RequestPracticeBattle(dungeon: 1);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
    }

    [Fact]
    public void Third_player_joins_the_newcomer_battle_from_a_free_side()
    {
        Battle.RequestBattle(E_CombatType.NewcomerGuide, 12, 13, 12); // the dungeons whose buildings and heroes the three players have
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the opponent");
        var data = Battle.comp_DataMgr!;
        Battle.Request_BattleStart(data.battleID, (int)E_Direction.Down, angle: 90); // without the game server, the player attacks from the left, whatever the side given here
        _game.Until(() => data.roleDatas.Count == 3, "the third player");
        // The third player joins in frame 57.
        Assert.Equal([(10000, E_Direction.Left, 0), (20000, E_Direction.Middle, 0), (30000, E_Direction.Up, 57)], data.roleDatas.Values.Select(static role => (role.battlePlayerTmpID, role.dir, role.fps)));
        // Without the game server, players are named after their ids, and all have the portrait 4.
        Assert.All(data.roleDatas.Values, static role => Assert.Equal(($"{role.userID}", "4"), (role.nickName, role.faceName)));
        // An army's id is the number of its dungeon, followed by the hero's id. These heroes cost no energy.
        Assert.All(data.roleDatas[30000].Armies.Values.Where(static army => army.eEntity == E_Entity.Hero), static army => Assert.Equal(($"12{army.configId}", 0), ($"{army.ArmyId}", army.Cost)));
    }

    [Fact]
    public void Camps_with_defending_heroes_show_a_flag()
    {
        const int heroCamp = 7;
        RequestPracticeBattle(dungeon: 106); // has camps with defending heroes
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        var camps = Battle.comp_DataMgr!.roleDatas.Values.SelectMany(static role => role.Armies.Values).SelectMany(static army => army.UnitDatas)
            .Where(static unit => unit.tableId == heroCamp && unit.model != null).ToList();
        Assert.All(camps, static unit => Assert.Equal(unit.planMode == E_PlanMode.DEF, unit.model!.Transform.Find("Flag")!.Owner.ActiveSelf));
        Assert.Contains(camps, static unit => unit.planMode == E_PlanMode.DEF);
    }

    [Fact]
    public void Hero_show_camera_follows_the_first_hero()
    {
        // The hero show is drawn into the picture with this name.
        var picture = new SceneObject(Sys_CameraFollow.Picture, new RectTransform()).AddComponent<RawImage>();
        Scene.Find("Canvas_Main(Clone)")!.GetComponent<Vantor.UI.ControlIndex>()!.Get("Btn_NewcomerGuide").SetActive(true);
        _game.Press("Btn_NewcomerGuide"); // despite its name, the button starts the hero show
        _game.Until(static () => Sys_DataMgr.Get_AllEntity(E_Entity.Hero).Count > 0, "the heroes");
        _game.Pass(3);
        Assert.Equal((960, 540), (picture.Texture!.Width, picture.Texture.Height));
        var hero = Sys_DataMgr.Get_AllEntity(E_Entity.Hero)[0].Get<Comp_ActorNode>()!.actorTrans.Pos;
        Assert.True(Vector3.Distance(hero, Utility.GetCameraLookPoint(Scene.Find("HeroShowCameraRT")!, deg: 45)) < 0.5f);
    }

    /// <summary>Requests a practice battle against a dungeon. The player gets the buildings of dungeon 1.</summary>
    private static void RequestPracticeBattle(int dungeon)
    {
        const int notUsed = 0;
        const int ownDungeon = 1;
        Battle.RequestBattle(E_CombatType.Trial, notUsed, ownDungeon, dungeon);
    }
}
