using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Battle.Widgets;
using Vantor.BattleEngine;
using Vantor.Data.Scheme.Info.BattleEvent;
using Vantor.UI.Compents;

namespace Vantor.Tests.Battle;

/// <summary>
/// Tests what the player sees when the battle rules send their messages. Also tests what this needs: pools of models, effects, and the events of a dungeon.
/// </summary>
public sealed class ActorTests : IDisposable
{
    // How the triggers of a battle event are combined.
    private const byte _any = 0;
    private const byte _all = 1;

    private readonly TestGame _game = TestGame.Playing();
    private readonly List<BattleMessageEnum.OnHomesCollide> _collisions = [];

    public ActorTests()
    {
        MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(_collisions.Add);
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, 0, 1, 2); // the player gets the buildings of dungeon 1, and attacks dungeon 2; the 0 isn't used
        _game.Pass(8);
        Sys_PluginBattle.comp_MsgLogic!.logicEnable = false; // from here on, the test sends the messages
        _game.Pass(3);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Actor_pool_reuses_models_until_the_battle_ends()
    {
        var pool = Sys_ActorPoolMgr.GetPool(BevID.Player_Camp_Ring)!;
        var waiting = pool.Count;

        var ring = pool.Rent();
        Assert.True(ring.Owner.ActiveInHierarchy);
        ring.Transform.Position = new Vector3(5, 0, 5);
        Sys_ActorPoolMgr.ReturnActor(ring);

        Assert.Equal(Math.Max(waiting, 1), pool.Count);
        Assert.False(ring.Owner.ActiveSelf);
        // Heroes and soldiers with the same id share a pool. A building has a pool for each level.
        Assert.Same(Sys_ActorPoolMgr.GetPool(2001, E_Entity.Soldier), Sys_ActorPoolMgr.GetPool(2001, E_Entity.Hero));
        Assert.NotSame(Sys_ActorPoolMgr.GetPool(40, E_Entity.Build, level: 1), Sys_ActorPoolMgr.GetPool(40, E_Entity.Build, level: 2));

        var late = pool.Rent();
        BattleScheduler.singleton.FinishBattle(onFinish: null);
        Sys_ActorPoolMgr.ReturnActor(late);
        _game.Pass(0.1);
        Assert.True(late == null);
        Assert.Null(Sys_ActorPoolMgr.GetPool(BevID.Player_Camp_Ring));
    }

    [Fact]
    public void Preloading_fills_an_actor_pool_once()
    {
        const int hero = 2010;
        const int wanted = 3;
        var plan = new Dictionary<int, PreloadItem> { [hero] = new(E_Entity.Hero, level: 1, skinID: 0, wanted) };
        Assert.Single(Sys_ActorPoolMgr.PreLoad(plan));
        var pool = Sys_ActorPoolMgr.GetPool(hero, E_Entity.Hero)!;
        Assert.Equal(0, pool.Count);
        _game.Pass(0.5);
        Assert.Equal(wanted, pool.Count);
        Assert.Empty(Sys_ActorPoolMgr.PreLoad(plan));
        Assert.Empty(plan);
    }

    [Fact]
    public void Lightning_bends_between_its_ends()
    {
        var bolt = new SceneObject("Bolt");
        var line = bolt.AddComponent<LineRenderer>();
        line.SetPoints(Vector3.Zero, new Vector3(8, 0, 0));
        var lightning = bolt.AddComponent<LightingChain>();
        (lightning.show, lightning.yOffset, lightning.maxDivisionTimes) = (true, 1, 3);
        _game.Pass(0.01);
        // The line has been halved three times, into 8 parts with 9 points.
        Assert.Equal((9, Vector3.UnitY, new Vector3(8, 1, 0)), (line.PointCount, line.GetPoint(0), line.GetPoint(8)));
        Assert.NotEqual(new Vector3(4, 1, 0), line.GetPoint(4));
        lightning.show = false;
        _game.Pass(0.02);
        Assert.False(bolt.ActiveSelf);
        SceneObject.Destroy(bolt);
    }

    [Fact]
    public void Parts_of_distant_effects_are_hidden()
    {
        var owner = new SceneObject("Effect");
        var (near, far) = (owner.AddComponent<LineRenderer>(), owner.AddComponent<LineRenderer>());
        var effect = owner.AddComponent<EffectProcessor>();
        (effect.m_ListA, effect.m_ListB) = ([near], [far]); // parts that are seen only from near, and from further away
        // The gear is 0 near the camera, and higher further away.
        foreach (var (gear, isNearSeen, isFarSeen) in ((short, bool, bool)[])[(0, true, true), (1, false, true), (2, false, false), (7, false, false), (0, true, true)])
        {
            effect.SetGear(gear);
            Assert.Equal((isNearSeen, isFarSeen), (near.Enabled, far.Enabled));
        }
        SceneObject.Destroy(owner);
    }

    [Fact]
    public void Hero_moves_and_stops_on_messages_of_the_rules()
    {
        var hero = FindHero();
        var animation = hero.Get<Comp_Animation>()!;
        var start = hero.Get<Comp_ActorNode>()!.actorTrans.Pos;
        Move(hero, seconds: 1);
        _game.Pass(0.4);
        Assert.Equal(E_AnimState.Move, animation.curModule!.state);
        _game.Pass(1);
        Assert.Equal(E_AnimState.Idle, animation.curModule!.state);
        Assert.Equal(start.X + 3, hero.Get<Comp_ActorNode>()!.actorTrans.Pos.X, 0.1f);
    }

    [Fact]
    public void Attacking_hero_turns_to_the_target()
    {
        var hero = FindHero();
        var animation = hero.Get<Comp_Animation>()!;
        var skill = new BMSG_ENTITY_ATTACK { fps = Next, endFps = Next + 10, id = hero.Get<Comp_Entity>()!.MarkID, skillId = 182101, dataLen = 1 };
        var target = Sys_DataMgr.Get_AllEntity(E_Entity.Build)[0];
        (skill.taretIds[0], skill.time[0]) = (target.Get<Comp_Entity>()!.MarkID, 100);
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_ATTACK, skill);
        _game.Pass(0.3);
        Assert.Equal(E_AnimState.Skill, animation.curModule!.state);
        Assert.Equal("Attack", animation.m_Animator!.State.Name);
        var body = hero.Get<Comp_ActorNode>()!;
        var offset = (target.Get<Comp_ActorNode>()!.actorTrans.Pos - body.actorTrans.Pos) with { Y = 0 };
        Assert.Equal(1, Vector3.Dot(Vector3.Normalize(offset), body.MovableModel!.Forward), 0.01f);
        _game.Pass(1.5);
        Assert.Equal(E_AnimState.Idle, animation.curModule!.state);
    }

    [Fact]
    public void Dying_hero_stops_and_returns_to_the_pool()
    {
        var hero = FindHero();
        var army = Sys_DataMgr.singleton.Get_DataMgr()!.roleDatas[hero.Get<Comp_Subjection>()!.playerID].Armies[hero.Get<Comp_Subjection>()!.armyID];
        var pool = Sys_ActorPoolMgr.GetPool(army.UnitDatas[0].tableId, E_Entity.Hero)!;
        var unusedModels = pool.Count;
        Move(hero, seconds: 3);
        _game.Pass(0.3);
        var death = new BMSG_ENTITY_DEAD { fps = Next, endFps = Next + 1, dataLen = 1 };
        (death.id[0], death.deathType[0]) = (hero.Get<Comp_Entity>()!.MarkID, (short)E_DeathType.Damage);
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_DEAD, death);
        _game.Pass(0.5);
        Assert.Equal(E_AnimState.Die, hero.Get<Comp_Animation>()!.curModule!.state);
        Assert.False(army.UnitDatas[0].used);
        var body = hero.Get<Comp_ActorNode>()!;
        var position = body.actorTrans.Pos;
        Assert.Single(body.MovableModel!.Owner.GetComponentsInChildren<Actor>(includeInactive: true)); // the ring and the bars are hidden
        _game.Pass(0.3);
        Assert.Equal(position, body.actorTrans.Pos);
        _game.Pass(3);
        Assert.False(hero.IsAlive);
        Assert.Equal(unusedModels + 1, pool.Count);
    }

    [Fact]
    public void Health_bar_shows_the_damage_of_the_first_hit()
    {
        var hero = FindHero();
        var (id, health) = (hero.Get<Comp_Entity>()!.MarkID, hero.Get<Comp_Attribute>()!);
        Assert.False(health.pnl_ArmyInfo!.Owner.ActiveSelf);

        BattleScheduler.AddTriggerAction(new TriggerData_GetHit(id, Next, Next + 1, new() { markID = id, amount = (int)health.Hp / 4, eHitType = E_HitType.Common }));
        _game.Pass(0.3);
        Assert.Equal(1, GetDeltaFill(), 0.01f);
        _game.Pass(1);
        Assert.Equal(0.75f, GetDeltaFill(), 0.01f);

        // Returns how far the bar shines: up to the health before the hit, and later only up to the present health.
        float GetDeltaFill()
        {
            var shown = new PropertyBlock();
            health.hpBarComp!.GetComponent<Renderer>()!.GetPropertyBlock(shown);
            return shown.GetFloat("_DeltaFill");
        }
    }

    [Fact]
    public void Damage_numbers_do_not_overlap()
    {
        // Width and height of a digit of size 1. Numbers may overlap a little, so less than half of it counts.
        const float digit = 1.15f;
        const float line = 1.45f;
        var id = FindHero().Get<Comp_Entity>()!.MarkID;
        var actors = Sys_ActorPoolMgr.GetPool(BevID.Universal_Num)!.Rent().Transform.Parent!.Owner;
        var eye = Camera.Main!.Transform;
        var most = 0;
        foreach (var kind in (E_HitType[])[E_HitType.Common, E_HitType.Skill, E_HitType.Common, E_HitType.Crit, E_HitType.Common, E_HitType.Common, E_HitType.Skill])
        {
            BattleScheduler.AddTriggerAction(new TriggerData_GetHit(id, Next, Next + 1, new() { markID = id, amount = 12, eHitType = kind }));
            _game.Pass(0.2);
            var seen = actors.GetComponentsInChildren<NumberComponent>().Where(static shown => shown.number == "-12" && shown.alpha > 0.5f)
                .Select(number => (number.Transform.Position, Size: number.Transform.WorldScale.Y)).ToList();
            most = Math.Max(most, seen.Count);
            foreach (var (position, size) in seen)
            {
                Assert.Single(seen, other => MathF.Abs(Vector3.Dot(other.Position - position, eye.Right)) < 3 * digit * 0.4f * (size + other.Size)
                    && MathF.Abs(Vector3.Dot(other.Position - position, eye.Up)) < line * 0.4f * (size + other.Size));
            }
        }
        Assert.InRange(most, 3, 5); // so many numbers were visible at the same time
    }

    [Fact]
    public void Damage_numbers_match_their_reserved_size()
    {
        foreach (var kind in Enum.GetValues<E_NumAnimType>())
        {
            var number = Sys_ActorPoolMgr.GetPool(BevID.Universal_Num)!.Rent().Owner.GetOrAddComponent<CombatNumberComponent>();
            number.SetAnimType(kind);
            number.SetNumber("-20");
            _game.Pass(0.4);
            Assert.Equal((kind, kind.GetSize()), (kind, MathF.Round(number.Owner.GetComponentInChildren<Animator>()!.Transform.LocalScale.X, 2)));
        }
    }

    [Fact]
    public void Battle_event_is_sent_when_its_conditions_are_met()
    {
        var received = new List<string>();
        MessageBroker.Default.Receive<BattleMessageEnum.BattleBevEvent>().Subscribe(message => received.Add($"{message.EventID}: {string.Join(" ", message.MarkID)}"));
        var hero = FindHero();
        var id = hero.Get<Comp_Entity>()!.MarkID;
        var events = new Dictionary<int, TriggerEvent>
        {
            [1] = When(1, _any, ("Born", 70, 0)),
            [2] = When(2, _all, ("Born", 70, 0), ("Died", 71, 0)),
            [3] = When(1, _any, ("Energy", 72, 50), ("Died", 99, 0)),
            [4] = When(1, 2, ("Born", 70, 0)), // an unknown kind of condition, so this event is never sent
            [5] = When(1, _any, ("Energy", 73, 50)),
        };
        foreach (var (number, battleEvent) in events)
        {
            battleEvent.EventID = number;
        }
        using (new BattleEventsService(dungeonID: 5, new BattleEvent { TriggerEvents = events }))
        {
            Create(70, 7);
            Create(70, 8);
            Create(73, -1); // there is no unit with this mark, so event 5 is sent at once, and without a unit
            _game.Pass(0.1);
            hero.Get<Comp_Attribute>()!.CurEnergy = 50; // event 3 needs more than 50
            Create(72, id);
            _game.Pass(0.1);
            Assert.Equal(["1: 7", "5: 0"], received);

            MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityDead { tableID = 71, markID = 9 });
            hero.Get<Comp_Attribute>()!.CurEnergy = 51;
            _game.Pass(0.1);
            Assert.Equal(["1: 7", "5: 0", "2: 7 9", "2: 7 9", $"3: {id}"], received);
        }
        new BattleEventsService(dungeonID: 5, null).Dispose(); // a battle without events
    }

    [Fact]
    public void Trigger_values_are_returned_only_if_all_exist()
    {
        var parameters = When(1, _any, ("Energy", 72, 50)).Triggers["Energy"].Refs;
        Assert.True(BattleEventsService.GetAllRef(parameters, ["Energy", "TableID"], out var found));
        Assert.Equal(["50", "72"], found.Select(static value => value.Value));
        Assert.False(BattleEventsService.GetAllRef(parameters, ["Energy", "Health"], out _));
    }

    [Fact]
    public void Actor_transforms_can_have_parents_and_children()
    {
        var bindings = 0;
        var (outer, inner, none) = (new ActorTrans { OnSetUTranform = () => bindings++ }, default(ActorTrans), default(ActorTrans));
        outer.SetUTransform(new SceneObject("outer", new Transform()).Transform);
        inner.SetUTransform(new SceneObject("inner", new Transform()).Transform);
        Assert.Equal((1, "inner", null), (bindings, inner.GetObjName(), none.GetObjName()));
        Assert.NotEqual(outer.GetUInstanceID(), inner.GetUInstanceID());

        Assert.True(outer.SetUChild(inner));
        Assert.Same(outer.uTransform, inner.uParent);
        Assert.True(inner.SetUParent(none));
        Assert.Null(inner.uParent);
        Assert.False(none.SetUParent(outer) || outer.SetUChild(none) || outer.SetUChild((Transform?)null));

        var flag = new Comp_MgrFlag { transform = outer.uTransform };
        flag.Reset(); // destroys the object
        _game.Pass(0.1);
        Assert.True(flag.transform == null && outer.uTransform == null);
    }

    [Fact]
    public void Island_collides_with_the_target_at_the_position_of_the_rules()
    {
        var data = Sys_DataMgr.singleton.Get_DataMgr()!;
        var attacker = data.TryGetRoleData(data.ownerUID)!.battlePlayerTmpID;
        _collisions.Clear();
        var home = Sys_DataMgr.Get_HomeEntity(attacker).Get<Comp_ActorNode>()!;

        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_MOVE, new BMSG_ENTITY_MOVE
        {
            fps = Next,
            endFps = Next + 30,
            id = attacker,
            playerId = attacker,
            type = (int)E_Entity.Home,
            time = 1000,
            dir = (short)E_Direction.Left,
            NewDir = (short)E_Direction.Left,
            value = 6000, // the distance, in thousandths
        });
        _game.Pass(2);

        Assert.Equal(attacker, Assert.Single(_collisions).playerID);
        var role = data.roleDatas[attacker];
        var target = data.roleDatas[data.homeDics[E_Direction.Middle].playerID];
        var firstMiddleCell = (25, 25); // where the game begins to count for the island in the middle
        var (x, y) = GridMath.GetDirectionCenter(E_Direction.Left, firstMiddleCell, (role.homeSize, target.homeSize), target.homeDist);
        // Cells are 1.5 wide. The island has moved by 6 from the middle of its first cell.
        Assert.Equal(new Vector3(((x + 0.5f) * 1.5f) + 6, 0, (y + 0.5f) * 1.5f), home.actorTrans.Pos);
        Assert.True(home.actorTrans.IsActive);
    }

    /// <summary>Otherwise the battle rules could stop in the middle of a frame, and the battle would differ from that of other players.</summary>
    [Fact]
    public void Display_errors_do_not_stop_the_battle_rules()
    {
        var ticks = 0;
        Sys_PluginBattle.comp_MsgLogic!.Action_LockTarget.Add(static _ => throw new InvalidOperationException("a mark without a model"));
        BattleRuleMessages.Send(BMsgTypes._BMSG_LOCK_TARGET, default(BMSG_LOCK_TARGET));
        _game.ExpectError();

        Comp_FrameScheduler.Register_Action_TimeTick(static (_, _) => throw new InvalidOperationException("a skill without a figure"));
        Comp_FrameScheduler.Register_Action_TimeTick((_, _) => ticks++);
        Comp_FrameScheduler.Invoke_Action_TimeTick(Next, sliceTime: 33);
        _game.ExpectError();
        Assert.Equal(1, ticks);
    }

    /// <summary>The next frame of the battle.</summary>
    private static int Next => BattleScheduler.singleton.NextAFPS;

    /// <summary>Tells the game that a unit has appeared.</summary>
    /// <param name="table">The unit's id in the design tables.</param>
    private static void Create(int table, int mark) => MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityCreated { tableID = table, markID = mark });

    /// <summary>Returns an event of a battle that is sent when something happens to a unit for the first time.</summary>
    /// <param name="times">How often the event is then sent.</param>
    /// <param name="condition">Whether <see cref="_any"/> or <see cref="_all"/> of the triggers must occur.</param>
    /// <param name="triggers">What happens ("Born", "Died" or "Energy"), the unit's id in the design tables, and the energy that it must exceed.</param>
    private static TriggerEvent When(int times, byte condition, params (string Name, int Table, int Energy)[] triggers) => new()
    {
        TriggerCnt = times,
        Triggers = triggers.ToDictionary(static trigger => trigger.Name, trigger => new Trigger
        {
            Name = trigger.Name,
            Condition = condition,
            Refs = new() { ["TableID"] = new() { Value = $"{trigger.Table}" }, ["Energy"] = new() { Value = $"{trigger.Energy}" } },
        }),
    };

    /// <summary>Moves a hero along x, by 3 units a second.</summary>
    private static void Move(Entity hero, int seconds)
    {
        var start = hero.Get<Comp_ActorNode>()!.actorTrans.Pos;
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_MOVE, new BMSG_ENTITY_MOVE
        {
            fps = Next,
            endFps = Next + (30 * seconds),
            id = hero.Get<Comp_Entity>()!.MarkID,
            type = (int)E_Entity.Hero,
            time = 1000 * seconds,
            PosX = (int)(start.X * 1000),
            PosY = (int)(start.Z * 1000),
            TargetX = 3000 * seconds, // the distance from PosX, in thousandths of a unit
        });
    }

    private static Entity FindHero() => Sys_DataMgr.Get_AllEntity(E_Entity.Hero).FirstOrDefault(static hero => hero.Get<Comp_Animation>()!.inited);
}
