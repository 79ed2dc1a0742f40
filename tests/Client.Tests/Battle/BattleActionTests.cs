using Vantor.Battle.Animations;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <summary>Tests the actions that show a battle, such as a hit or a movement. Actions run in the next tick.</summary>
public sealed partial class BattleActionTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    public BattleActionTests() => _field = new(_game);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Health_updates_of_players_are_processed()
    {
        var nextFrame = BattleScheduler.singleton.NextAFPS;
        var isDone = false;
        BattleScheduler.AddTriggerAction(new TriggerData_RefreshPlayerHP(id: 0, nextFrame, nextFrame + 1, new() { totalAtkHp = 100, reduceAtkHp = 40, onFinished = end => isDone = end.IsSuccess }));
        _game.Pass(0.2);
        Assert.True(isDone);
    }

    [Fact]
    public void Hero_is_placed_damaged_revived_and_returned_to_the_pool()
    {
        var mark = _field.AddHero(61, 62);
        var hero = Find(mark);
        var attribute = hero.Get<Comp_Attribute>()!;
        var bars = attribute.pnl_ArmyInfo!.Owner; // the hero's health and energy
        Assert.Equal(new Vector2(61, 62) * CellSize, new Vector2(PositionOf(hero).X, PositionOf(hero).Z));
        Assert.False(bars.ActiveSelf);

        Hurt(40);
        _game.Pass(0.1);
        Assert.Equal(60, attribute.CurHp);
        Assert.Equal(60, attribute.hpBarComp!.currentValue);
        Assert.NotNull(attribute.powerComp);
        Assert.True(bars.ActiveSelf);

        Hurt(60); // all that is left
        _game.Pass(0.1);
        Assert.False(bars.ActiveSelf);
        // The hero is revived.
        BattleScheduler.NewEventEntityWith<CompEvent_SyncProperty>().structs.Add(new() { markID = mark, eType = E_SyncDataType.HP, value = 50 });
        _game.Pass(0.1);
        Assert.True(bars.ActiveSelf);

        var unusedModels = Sys_ActorPoolMgr.GetPool(HeroId, E_Entity.Hero)!.Count;
        Remove(mark);
        _game.Pass(0.1);
        Assert.False(hero.IsAlive);
        Assert.Equal(unusedModels + 1, Sys_ActorPoolMgr.GetPool(HeroId, E_Entity.Hero)!.Count);

        void Hurt(int health) => BattleScheduler.NewEventEntityWith<CompEvent_GetHit>().structs.Add(new() { markID = mark, amount = health, eHitType = E_HitType.Crit });
    }

    /// <summary>None of the enums has the value 9, and no unit has the mark 5.</summary>
    [Fact]
    public void Actions_with_unknown_values_fail_and_log_the_reason()
    {
        var hero = _field.AddHero(60, 60);
        const int burning = 700101; // a buff
        var (logged, failed) = (new List<string>(), 0);
        Log.Written += OnLogged;
        BattleScheduler.NewEventEntityWith<CompEvent_BuffAction>().structs.AddRange([new() { markID = hero, buffID = burning, eBuffOp = (E_BuffBevOp)9, onFinished = CountFailure }, new() { markID = 5, onFinished = CountFailure }]);
        BattleScheduler.NewEventEntityWith<CompEvent_SetScale>().structs.Add(new() { markID = hero, eFunction = (E_ScaleType)9, onFinished = CountFailure });
        BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new() { markID = hero, eSpace = (E_Space)9, onFinished = CountFailure });
        BattleScheduler.NewEventEntityWith<CompEvent_SetRotation>().structs.Add(new() { markID = hero, eFunction = (E_RotationType)9, onFinished = CountFailure });
        BattleScheduler.NewEventEntityWith<CompEvent_TweenEaseMove>().structs.Add(new() { markID = hero, eCalMethod = (E_TPCalMethod)9, onFinished = CountFailure });
        BattleScheduler.NewEventEntityWith<CompEvent_TweenShake>().structs.Add(new() { markID = hero, eFunction = (E_ShakeType)9, onFinished = CountFailure });
        BattleScheduler.NewEventEntityWith<CompEvent_Movement>().structs.Add(new() { markID = hero, eEntity = E_Entity.Hero, eTPCalMethod = (E_TPCalMethod)9, fromPos = new(93, 0, 93), toPos = new(9, 0, 9), onFinished = CountFailure });
        _game.Pass(0.2);
        Log.Written -= OnLogged;
        Assert.Equal(8, failed);
        Assert.Equal((7, 1), (logged.Count(static line => line.Contains("INVALID_ENUM 9", StringComparison.Ordinal)), logged.Count(static line => line.EndsWith("INVALID_MARKID 5", StringComparison.Ordinal))));
        Assert.Equal(new Vector3(93, 0, 93), PositionOf(Find(hero))); // the movement puts the hero at its start before it fails

        void OnLogged(LogLevel level, string message) => logged.Add(message);

        void CountFailure(FinishedCallBackParams end) => failed += end.IsSuccess ? 0 : 1;
    }

    /// <summary>The first battle ends while its camera is moving up to a height of 500. The next battle begins with the camera at its usual height.</summary>
    [Fact]
    public void Unfinished_actions_do_not_continue_in_the_next_battle()
    {
        var camera = Sys_DataMgr.Get_MainCamera_MarkID(out _);
        var hasEnded = false;
        BattleScheduler.NewEventEntityWith<CompEvent_TweenEaseMove>().structs.Add(new()
        {
            markID = camera,
            eFunction = E_TargetType.LineSegment,
            duration = 1,
            points = [PositionOf(Sys_DataMgr.Get_Entity(camera, E_Entity.eNull)), new(500, 500, 500)],
            onFinished = _ => hasEnded = true,
        });
        _game.Pass(0.3);

        BattleScheduler.singleton.FinishBattle(onFinish: null);
        _field.Open();
        Assert.False(hasEnded);
        Assert.True(PositionOf(Sys_DataMgr.Get_Entity(Sys_DataMgr.Get_MainCamera_MarkID(out _), E_Entity.eNull)).Y < 400);
    }

    [Fact]
    public void Failing_action_does_not_stop_the_others()
    {
        var errors = 0;
        var isOtherFinished = false;
        var actions = BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs;
        // This callback is called twice: the second time to report its own failure.
        actions.Add(new() { onFinished = _ => throw new InvalidOperationException($"error {++errors}") });
        actions.Add(new()
        {
            onFinished = _ =>
            {
                isOtherFinished = true;
                _game.AcceptError(); // accepts both errors
            },
        });
        _game.Pass(0.3);
        Assert.Equal((true, 2), (isOtherFinished, errors));
    }

    [Fact]
    public void Animation_modules_are_disposed_after_the_battle()
    {
        var animation = Sys_DataMgr.Get_AllEntity(E_Entity.Build)[0].Get<Comp_Animation>()!;
        var idle = new IdleModule();
        animation.animModules[(short)E_AnimState.Idle] = idle;
        BattleScheduler.singleton.FinishBattle(onFinish: null);
        Assert.True(idle.IsDisposed);
    }

    [Fact]
    public void Asynchronously_loaded_model_has_the_look_of_its_level()
    {
        const int mark = 77;
        BattleScheduler.NewEventEntityWith<CompEvent_AsyncCreate>().structs.Add(new()
        {
            creation = new() { eFunction = E_Entity.Hero, markID = mark, playerID = OwnPlayer, tblID = HeroId, level = 2, hp = new(1, 1), enable = true },
            model = static () => Task.FromResult<Transform?>(Sys_ActorPoolMgr.GetPool(HeroId, E_Entity.Hero)!.Rent().Transform),
        });
        _game.Pass(0.1);
        Assert.Equal(3, Find(mark).Get<Comp_Subjection>()!.skinID); // looks 1, 2 and 3 belong to the levels 0, 1 and 2
    }

    private sealed class IdleModule() : BaseIdleModule(markID: 0, animator: null, bevs: [])
    {
        public bool IsDisposed { get; private set; }

        public override void Dispose() => IsDisposed = true;
    }
}
