using System.Runtime.InteropServices;
using R3;
using Vantor.Battle.Animations;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Battle.Processing;
using Vantor.BattleEngine;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources;

namespace Vantor.Tests.Battle;

/// <summary>Tests the behaviours and actions of units on the battlefield. The tests place the units themselves.</summary>
public sealed partial class BehaviourTests : IDisposable
{
    private const int _hero = 2001;

    /// <summary>The buff of a burning unit.</summary>
    private const int _burning = 700101;

    /// <summary>Width of a cell of the field.</summary>
    private const float _cellSize = 1.5f;

    // Ids of effects.
    private const int _arrow = 3002;
    private const int _flames = 3017;

    /// <summary>The units that the tests place have higher marks than this one.</summary>
    private const int _firstMark = 900_000;

    private readonly TestGame _game = TestGame.Playing();
    private int _lastMark = _firstMark;

    private static int OwnPlayer => Battle.playerDics[Battle.ownerUID];

    private static Comp_DataMgr Battle => BattleScheduler.singleton.comp_DataMgr!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Arrow_flies_to_its_target_and_disappears()
    {
        var (archer, target) = (AddHero(60, 60), AddHero(70, 60));
        var isHit = false;
        Sys_BevAgent.Play(ChainOf(_arrow), archer, [target], durations: [1], onEnd: (_, isSuccess) => isHit = isSuccess);
        _game.Pass(0.7);
        Assert.InRange(PositionOf(FindByName("shot")).X, (60 * _cellSize) + 2, (70 * _cellSize) - 1);
        Assert.False(isHit);

        _game.Pass(0.5);
        Assert.True(isHit);
        Assert.False(FindByName("shot").IsAlive);
    }

    /// <summary>A tick takes 33 or 34 ms, so the delay of 120 ms is over in the fourth tick. The fifth one reports the end.</summary>
    [Fact]
    public void Animation_delay_ends_in_the_right_tick()
    {
        AddHero(60, 60);
        var world = new EntityWorld();
        var systems = new SystemGroup(world).Add(new ProcessingSys_AnimCtrler());
        var hasEnded = false;
        // chainLinkedPar is the speed of the countdown, 1 for the usual one.
        world.NewEntity().Add<CompEvent_Delay>().structs.Add(new() { delayTime = 0.12f, chainLinkedPar = 1, onFinished = _ => hasEnded = true });
        systems.Init();
        foreach (var expected in (ReadOnlySpan<bool>)[false, false, false, false, true])
        {
            systems.Run();
            Assert.Equal(expected, hasEnded);
        }
    }

    [Fact]
    public void Lightning_connects_caster_and_target_and_disappears()
    {
        const int lightning = 3021;
        var (caster, target) = (AddHero(60, 60), AddHero(70, 60));
        Sys_BevAgent.Play(ChainOf(lightning), caster, [target], durations: [0]);
        _game.Pass(0.2);
        var line = FindByName("shot").Get<Comp_ActorNode>()!.actorTrans.uTransform!.Owner.GetComponent<LineRenderer>()!;
        Assert.True(line.Enabled);
        Assert.Equal(PointOf(caster, E_HangPoint.Fire), line.GetPoint(0));
        Assert.Equal(PointOf(target, E_HangPoint.Body), line.GetPoint(line.PointCount - 1));
        _game.Pass(0.5);
        Assert.False(FindByName("shot").IsAlive);

        static Vector3 PointOf(int hero, E_HangPoint point) => Find(hero).Get<Comp_HangPoint>()!.GetHangPoint(point)!.Position;
    }

    [Theory]
    [InlineData(105101, 0)] // an attack
    [InlineData(105201, 1)] // healing for all heroes nearby
    public void Only_healing_shows_a_light_under_the_caster(int skill, int lights)
    {
        const int light = 3041;
        const int healing = 3024;
        var healer = AddHero(60, 60);
        var use = AnimModuleFactory.GetSkillModule(SkillModuleType.Base, healer, animator: null, new() { [$"{skill}"] = new() { Catagory = BevID.COMMON, SkillBevID = healing } });
        use.SetData(new SkillData(healer, [new(AddHero(62, 60), 1), new(AddHero(64, 60), 1)], skill, targetPos: default, exSpd: 0, trigger: ""));
        use.OnEnter(last: null);
        _game.Pass(0.3);
        Assert.Equal(lights, Count(light));
    }

    /// <summary>
    /// Players can't cast these spells yet, so the message of the battle rules is simulated. Its positions are in thousandths of a unit.
    /// </summary>
    [Theory]
    [InlineData(800101)]
    [InlineData(800201)]
    public void Spell_effect_appears_at_its_target(int spell)
    {
        OpenField();
        var cast = new BMSG_RELEASE_MAGIC { fps = BattleScheduler.singleton.NextAFPS, skillId = spell, magicId = spell, posX = 30_000, posY = 30_000, tPosX = 90_000, tPosY = 105_000 };
        cast.endFps = cast.fps + 1;
        Sys_PluginBattle.OnLogicCallBack(Battle.battleID, 0, (int)BMsgTypes._BMSG_RELEASE_MAGIC, MemoryMarshal.AsBytes(new ReadOnlySpan<BMSG_RELEASE_MAGIC>(ref cast)));
        _game.Pass(0.3);
        Assert.Equal(new Vector3(90, 0, 105), PositionOf(FindByName("spell")));
    }

    [Fact]
    public void Interrupted_behaviour_removes_its_effects()
    {
        var (archer, target) = (AddHero(60, 60), AddHero(70, 60));
        bool? end = null;
        var agent = Sys_BevAgent.Play(ChainOf(_arrow), archer, [target], durations: [1], onEnd: (_, isSuccess) => end = isSuccess);
        _game.Pass(0.3);
        Assert.True(FindByName("shot").IsAlive);
        agent.status = E_BevAgentStatus.INTERRUPT;
        _game.Pass(0.2);
        Assert.False(end);
        Assert.False(FindByName("shot").IsAlive);
    }

    [Theory]
    [InlineData(SkillModuleType.Base, true, true)]
    [InlineData(SkillModuleType.MortarTower, true, true)]
    [InlineData(SkillModuleType.ThreeStage, false, false)] // for entities whose attacks aren't shown
    [InlineData(SkillModuleType.SpecialInThird, true, true)]
    [InlineData(SkillModuleType.Laser, true, false)] // the beam disappears as soon as the attack ends
    public void Attack_effects_depend_on_the_skill_module_type(SkillModuleType kind, bool isSeen, bool isSeenToItsEnd)
    {
        const int skill = 1;
        var (archer, target) = (AddHero(60, 60), AddHero(70, 60));
        var attack = AnimModuleFactory.GetSkillModule(kind, archer, animator: null, new() { [$"{skill}"] = new() { Catagory = BevID.COMMON, SkillBevID = _arrow } });
        attack.SetData(new SkillData(archer, [new(target, 1)], skill, targetPos: default, exSpd: 0.2f, trigger: ""));
        attack.SetData(new SkillData(archer, [new(target, 1)], skill, targetPos: default, exSpd: 0.2f, trigger: ""));
        Assert.Equal(1.4f, attack.animSpeed, 0.001f); // 1, and 0.2 more for each of the two attacks
        attack.OnEnter(last: null);
        _game.Pass(0.3);
        Assert.Equal(isSeen, FindByName("shot").IsAlive);
        attack.OnExit(attack);
        _game.Pass(0.2);
        Assert.Equal(isSeenToItsEnd, FindByName("shot").IsAlive);
    }

    [Fact]
    public void Unit_without_a_death_effect_still_disappears()
    {
        var hero = AddHero(60, 60);
        var death = new BaseDieModule(hero, animator: null, new() { ["Eft_Destroy"] = new() { Catagory = BevID.COMMON, SkillBevID = 999_999 } });
        _game.ExpectError(); // the table refers to an effect that doesn't exist
        death.OnEnter(last: null);
        _game.Pass(0.5);
        Assert.True(Find(hero).IsAlive);
        _game.Pass(1);
        Assert.False(Find(hero).IsAlive);
    }

    [Fact]
    public void Health_updates_of_players_are_processed()
    {
        OpenField();
        var next = BattleScheduler.singleton.NextAFPS;
        var isDone = false;
        BattleScheduler.AddTriggerAction(new TriggerData_RefreshPlayerHP(id: 0, next, next + 1, new() { totalAtkHp = 100, reduceAtkHp = 40, onFinished = end => isDone = end.IsSuccess }));
        _game.Pass(0.2);
        Assert.True(isDone);
    }

    /// <summary>Two nodes compare the behaviour's speed, 3, with 2 and with 5. Only the branch whose condition is true continues.</summary>
    [Fact]
    public void Behaviour_can_branch_on_conditions()
    {
        OpenField();
        var heard = new List<string>();
        MessageBroker.Default.Receive<BattleMessageEnum.BevMessage>().Subscribe(message => heard.Add(message.msgName));
        var isMore = new Ref { Name = "conditionEnum", Value = "Greater" };
        Sys_BevAgent.Play(Chain([1, 2],
            Node(1, E_NodeType.ConditionBranch, 1, [3], isMore, new() { Name = "parameter", ID = 5 }, new() { Name = "conditionValue", Value = "2" }),
            Node(2, E_NodeType.ConditionBranch, 1, [4], isMore, new() { Name = "parameter", ID = 5 }, new() { Name = "conditionValue", Value = "5" }),
            Node(3, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", Value = "more than 2" }),
            Node(4, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", Value = "more than 5" }),
            new ActionNode { ID = 5, value = new() { KeyName = "ChainSpd" } }), 0, speed: 3);
        _game.Pass(0.3);
        Assert.Equal(["more than 2"], heard);
    }

    /// <summary>The first node finds a point of the target, and stores it as "hit". The second one moves the unit there.</summary>
    [Fact]
    public void Nodes_move_rotate_scale_and_hide_a_unit()
    {
        var (mover, target) = (AddHero(60, 60), AddHero(70, 60));
        Sys_BevAgent.Play(Chain([1],
            Node(1, E_NodeType.RayCastPos, 0, [2], new() { Name = "recipient", Value = "Recipient" }, new Ref { Name = "toPoint", Value = "Bottom" }, new Ref { Name = "outName", Value = "hit" }),
            Node(2, E_NodeType.SetPosition, (int)E_PositionType.ByOverlay, [3], new Ref { Name = "value", ID = 9 }), // the new position is the value of node 9
            Node(3, E_NodeType.SetPosition, (int)E_PositionType.ByAdd, [4], new Ref { Name = "value", Value = "-3, 0, 1.5" }),
            Node(4, E_NodeType.SetRotation, (int)E_RotationType.ByTurnTo, [5], new() { Name = "turnTo", Value = "Recipient" }, new Ref { Name = "turnTime", Value = "0.1" }),
            Node(5, E_NodeType.SetScale, (int)E_ScaleType.ByVector3, [6], new Ref { Name = "scale", Value = "(2,3,2)" }),
            Node(6, E_NodeType.Enable, 0, [-1], new Ref { Name = "enable", Value = "False" }),
            new ActionNode { ID = 9, value = new() { KeyName = "hit" } }), mover, [target]); // reads what was stored as "hit"
        _game.Pass(1);

        var transform = Find(mover).Get<Comp_ActorNode>()!.actorTrans;
        Assert.Equal(PositionOf(Find(target)) + new Vector3(-3, 0, 1.5f), transform.Pos);
        Assert.Equal(Vector3.Normalize(new Vector3(3, 0, -1.5f)).X, transform.uTransform!.Forward.X, 0.01f);
        Assert.Equal(new Vector3(2, 3, 2), transform.Scale);
        Assert.False(transform.IsActive);
    }

    /// <summary>
    /// Parameters with "cast" belong to the effect at the attacker, those with "rec" to the effect at the target. It appears when the strike hits, after the
    /// duration, and stays there even if the target moves away.
    /// </summary>
    [Fact]
    public void Melee_effects_appear_at_the_attacker_and_the_target()
    {
        const int dust = 3010;
        var (fighter, target) = (AddHero(60, 60), AddHero(61, 60));
        var position = PositionOf(Find(target));
        bool? end = null;
        Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.MeleeAtk, 0, [-1],
            new() { Name = "castTblID", Value = $"{_flames}" }, new() { Name = "castDestroyTime", Value = "0.4" }, new() { Name = "duration", Value = "0.3" },
            new() { Name = "recOwner", Value = "Recipient" }, new() { Name = "recTblID", Value = $"{dust}" }, new() { Name = "recDestroyTime", Value = "0.4" })),
            fighter, [target], onEnd: (_, isSuccess) => end = isSuccess);
        _game.Pass(0.2);
        Assert.Equal((1, 0, null), (VisibleEffects(_flames).Count(), VisibleEffects(dust).Count(), end));
        BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new() { markID = target, value = new(0, 0, 30) });
        _game.Pass(0.4);
        Assert.Equal((0, true), (VisibleEffects(_flames).Count(), end));
        Assert.InRange(Vector3.Distance(position, Assert.Single(VisibleEffects(dust)).Pos), 0, 3);
        _game.Pass(0.5);
        Assert.Equal(0, Count(dust));

        static IEnumerable<ActorTrans> VisibleEffects(int effect) =>
            Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Where(entity => entity.Get<Comp_Subjection>()!.tableID == effect).Select(static entity => entity.Get<Comp_ActorNode>()!.actorTrans).Where(static actor => actor.IsActive);
    }

    /// <summary>The shaking must also stop if it is shorter than its animation. A shaking camera couldn't follow the clouds.</summary>
    [Fact]
    public void Camera_shakes_with_the_highest_priority_and_then_stops()
    {
        OpenField();
        var camera = Camera.Main!.Owner.GetComponent<Animator>()!;
        Shake(priority: 3, duration: 0.3f, width: 2); // 3 comes before 4
        Shake(priority: 4, duration: 5, width: 3);
        _game.Pass(0.2);
        Assert.Equal(("Shake", 2), (camera.State.Name, camera.GetFloat("_x")));
        _game.Pass(0.4);
        Assert.Equal("Still", camera.State.Name);

        static void Shake(int priority, float duration, int width) => Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.CamMotion, 0, [-1], new() { Name = "priority", Value = $"{priority}" },
            new() { Name = "duration", Value = $"{duration}" }, new() { Name = "axis_X", Value = $"{width}" }, new() { Name = "animSpeed", Value = "1" })), 0);
    }

    [Fact]
    public void Animation_triggers_its_events_in_time()
    {
        var fighter = AddVisibleHero();
        _game.Pass(2);
        var heard = new List<string>();
        MessageBroker.Default.Receive<BattleMessageEnum.BevMessage>().Subscribe(message => heard.Add(message.msgName));
        var strike = Node(1, E_NodeType.DTAnimation, (int)E_AnimState.Skill, [4], new() { Name = "trigger", Value = "_atk" }, new() { Name = "hashID", Value = "Attack" }, new() { Name = "eventSet", Value = "0.2;0.7" });
        strike.NextList.AddRange([new() { NextIDs = [2] }, new() { NextIDs = [3] }]); // they follow at 0.2 and 0.7 of the animation, node 4 at its end
        Sys_BevAgent.Play(Chain([1], strike, EventNode(2, "blow"), EventNode(3, "back"), EventNode(4, "end")), fighter);
        _game.Pass(0.2);
        Assert.Empty(heard.Except(["blow"]));
        _game.Pass(1);
        Assert.Equal(["blow", "back", "end"], heard);

        static ActionNode EventNode(int id, string word) => Node(id, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", Value = word });
    }

    [Fact]
    public void Hero_is_placed_damaged_revived_and_returned_to_the_pool()
    {
        var mark = AddHero(61, 62);
        var hero = Find(mark);
        var attribute = hero.Get<Comp_Attribute>()!;
        Assert.Equal(new Vector2(61, 62) * _cellSize, new Vector2(PositionOf(hero).X, PositionOf(hero).Z));
        Assert.False(attribute.pnl_ArmyInfo!.Owner.ActiveSelf);

        BattleScheduler.NewEventEntityWith<CompEvent_GetHit>().structs.Add(new() { markID = mark, amount = 40, eHitType = E_HitType.Crit });
        _game.Pass(0.1);
        Assert.Equal(60, attribute.CurHp);
        Assert.Equal(60, attribute.hpBarComp!.currentValue);
        Assert.True(attribute.pnl_ArmyInfo.Owner.ActiveSelf);

        BattleScheduler.NewEventEntityWith<CompEvent_GetHit>().structs.Add(new() { markID = mark, amount = 60, eHitType = E_HitType.Crit });
        _game.Pass(0.1);
        Assert.False(attribute.pnl_ArmyInfo.Owner.ActiveSelf);
        // The hero is revived.
        BattleScheduler.NewEventEntityWith<CompEvent_SyncProperty>().structs.Add(new() { markID = mark, eType = E_SyncDataType.HP, value = 50 });
        _game.Pass(0.1);
        Assert.True(attribute.pnl_ArmyInfo.Owner.ActiveSelf);

        var waiting = Sys_ActorPoolMgr.GetPool(_hero, E_Entity.Hero)!.Count;
        BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new() { markID = mark });
        _game.Pass(0.1);
        Assert.False(hero.IsAlive);
        Assert.Equal(waiting + 1, Sys_ActorPoolMgr.GetPool(_hero, E_Entity.Hero)!.Count);
    }

    /// <summary>When a unit dies, its effect returns to the pool once, and not again when the effect's time is over.</summary>
    [Fact]
    public void Buff_effect_ends_with_the_buff_or_its_holder()
    {
        var (first, second) = (AddHero(60, 60), AddHero(64, 60));
        Buff(E_BuffBevOp.Add, first);
        Buff(E_BuffBevOp.Add, second);
        Buff(E_BuffBevOp.Add, first);
        Assert.Equal(2, Count(_flames));
        Buff(E_BuffBevOp.Remove, first);
        Assert.Equal(1, Count(_flames));
        BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new() { markID = second });
        _game.Pass(0.2);
        Assert.Equal(0, Count(_flames));
    }

    [Fact]
    public void Buffs_with_the_same_effect_are_shown_separately()
    {
        const int shielded = 700105, hardened = 700107, bubble = 3022;
        var hero = AddHero(60, 60);
        foreach (var (change, buff, bubbles) in (ReadOnlySpan<(E_BuffBevOp, int, int)>)
            [(E_BuffBevOp.Add, shielded, 1), (E_BuffBevOp.Add, hardened, 2), (E_BuffBevOp.Remove, shielded, 1), (E_BuffBevOp.Remove, hardened, 0), (E_BuffBevOp.Add, hardened, 1)])
        {
            Buff(change, buff, isGood: true, hero);
            Assert.Equal(bubbles, Count(bubble));
        }
    }

    [Fact]
    public void Shield_size_matches_the_protected_building()
    {
        const int shielded = 700105, bubble = 3022, mine = 2;
        Buff(E_BuffBevOp.Add, shielded, isGood: true, AddHero(60, 60));
        Buff(E_BuffBevOp.Add, shielded, isGood: true, Add(E_Entity.Build, mine, 64, 60));
        Assert.Equal([1, 3], Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Where(static entity => entity.Get<Comp_Subjection>()!.tableID == bubble)
            .Select(static entity => MathF.Round(entity.Get<Comp_ActorNode>()!.actorTrans.Scale.X)).Order());
    }

    [Fact]
    public void Hero_who_died_in_stealth_returns_visible()
    {
        const int unseen = 211;
        var hero = AddVisibleHero();
        var body = Find(hero).Get<Comp_ActorNode>()!.MovableModel!.Owner.GetComponentInChildren<MeshRenderer>(includeInactive: true)!;
        Sys_BevAgent.Play(ChainOf(unseen), hero, [hero]);
        _game.Pass(0.2);
        Assert.Equal(0.553f, Visibility()); // half transparent
        BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new() { markID = hero });
        _game.Pass(0.2);
        Assert.Equal(1, Visibility());

        float Visibility()
        {
            var values = new PropertyBlock();
            body.GetPropertyBlock(values);
            return values.GetVector("_AddAlpha").X;
        }
    }

    [Fact]
    public void All_behaviours_refer_to_existing_nodes_and_effects()
    {
        foreach (var (unit, module) in SchemeMgr.singleton.GetAnimModuleResMgr().aAnimModuleList.unitInfos)
        {
            foreach (var effect in module.AnimConfigs.Values.SelectMany(static config => config.effectConfigs.Values).Where(static effect => effect.Catagory != ""))
            {
                Assert.True(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(effect.Catagory, effect.SkillBevID) != null, $"{unit} {effect.Name}");
            }
        }
        foreach (var (id, chain) in BevListMgr.CommonBevChains)
        {
            var named = chain.nodes.Values.SelectMany(static node => node.NextList).SelectMany(static next => next.NextIDs);
            var missing = chain.bev.StartIDs.Concat(chain.bev.InterruptIDs).Concat(named).Where(node => node >= 0 && !chain.nodes.ContainsKey(node));
            Assert.True(!missing.Any(), $"behaviour {id} has no node {missing.FirstOrDefault()}");
            foreach (var reference in chain.nodes.Values.Where(static node => node.Action == (int)E_NodeType.Create).SelectMany(static node => node.RefList).Where(static said => said.Name == "tblID"))
            {
                Assert.NotNull(ResourcesMgr.GetInstance().GetNodeInfo(int.Parse(reference.Value)));
            }
        }
    }

    /// <summary>An unknown value does nothing. It must not be replaced by a similar one.</summary>
    [Fact]
    public void Unknown_action_values_are_reported_as_errors()
    {
        var hero = AddHero(60, 60);
        var (errors, failed) = (new List<string>(), 0);
        Log.Written += OnLogged;
        BattleScheduler.NewEventEntityWith<CompEvent_BuffAction>().structs.AddRange([new() { markID = hero, buffID = _burning, eBuffOp = (E_BuffBevOp)9, onFinished = Note }, new() { markID = 5, onFinished = Note }]);
        BattleScheduler.NewEventEntityWith<CompEvent_SetScale>().structs.Add(new() { markID = hero, eFunction = (E_ScaleType)9, onFinished = Note });
        BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new() { markID = hero, eSpace = (E_Space)9, onFinished = Note });
        BattleScheduler.NewEventEntityWith<CompEvent_SetRotation>().structs.Add(new() { markID = hero, eFunction = (E_RotationType)9, onFinished = Note });
        BattleScheduler.NewEventEntityWith<CompEvent_TweenEaseMove>().structs.Add(new() { markID = hero, eCalMethod = (E_TPCalMethod)9, onFinished = Note });
        BattleScheduler.NewEventEntityWith<CompEvent_TweenShake>().structs.Add(new() { markID = hero, eFunction = (E_ShakeType)9, onFinished = Note });
        BattleScheduler.NewEventEntityWith<CompEvent_Movement>().structs.Add(new() { markID = hero, eEntity = E_Entity.Hero, eTPCalMethod = (E_TPCalMethod)9, fromPos = new(93, 0, 93), toPos = new(9, 0, 9), onFinished = Note });
        _game.Pass(0.2);
        Log.Written -= OnLogged;
        Assert.Equal(8, failed);
        Assert.Equal((7, 1), (errors.Count(static error => error.Contains("INVALID_ENUM 9", StringComparison.Ordinal)), errors.Count(static error => error.EndsWith("INVALID_MARKID 5", StringComparison.Ordinal))));
        Assert.Equal(new Vector3(93, 0, 93), PositionOf(Find(hero)));

        void OnLogged(LogLevel level, string message) => errors.Add(message);

        void Note(FinishedCallBackParams end) => failed += end.IsSuccess ? 0 : 1;
    }

    /// <summary>The nodes for ticks run whenever a tick is requested. The nodes for an interruption don't run if one of them is missing.</summary>
    [Fact]
    public void Behaviour_runs_its_tick_and_interrupt_nodes()
    {
        OpenField();
        var heard = new List<string>();
        MessageBroker.Default.Receive<BattleMessageEnum.BevMessage>().Subscribe(message => heard.Add(message.msgName));
        var chain = Chain([1], Node(1, E_NodeType.Delay, 0, [-5], new Ref { Name = "delayTime", Value = "0.1" }), EventNode(2, "tick"), EventNode(3, "broken off"));
        (chain.bev.TickIDs, chain.bev.InterruptIDs) = ([2], [3, 4]); // there is no node 4
        var ends = new List<(E_BevAgentStatus, bool)>();
        var agent = Sys_BevAgent.Play(chain, 0, onEnd: (ended, isSuccess) => ends.Add((ended.status, isSuccess)));
        _game.Pass(0.3);
        Assert.Empty(ends); // the path leads to -5, but only -1 ends it
        Sys_BevAgent.singleton.Tick(agent);
        _game.Pass(0.1);
        agent.status = E_BevAgentStatus.INTERRUPT;
        _game.Pass(0.1);
        Assert.Equal(["tick"], heard);
        Assert.Equal([(E_BevAgentStatus.INTERRUPT, false)], ends);

        // The name of this event is a value that no node has set, so the behaviour fails.
        Sys_BevAgent.Play(Chain([1], Node(1, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", ID = 2 }), new ActionNode { ID = 2, value = new() { KeyName = "Nobody" } }), 0,
            onEnd: (ended, isSuccess) => ends.Add((ended.status, isSuccess)));
        _game.ExpectError();
        Assert.Equal((E_BevAgentStatus.RUNNING, false), ends[^1]);

        static ActionNode EventNode(int id, string word) => Node(id, E_NodeType.PostEvent, 0, [-1], new Ref { Name = "eventName", Value = word });
    }

    /// <summary>The first battle ends while its camera is still moving.</summary>
    [Fact]
    public void Unfinished_actions_do_not_continue_in_the_next_battle()
    {
        OpenField();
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
        OpenField();
        Assert.False(hasEnded);
        Assert.True(PositionOf(Sys_DataMgr.Get_Entity(Sys_DataMgr.Get_MainCamera_MarkID(out _), E_Entity.eNull)).Y < 400);
    }

    [Fact]
    public void Failing_action_does_not_stop_the_others()
    {
        OpenField();
        var errors = 0;
        var isHeard = false;
        var actions = BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs;
        actions.Add(new() { onFinished = _ => throw new InvalidOperationException($"error {++errors}") });
        actions.Add(new()
        {
            onFinished = _ =>
            {
                isHeard = true;
                _game.ExpectError();
            },
        });
        _game.Pass(0.3);
        Assert.Equal((true, 2), (isHeard, errors)); // the failing action is called again, to report its own failure
    }

    [Fact]
    public void Animation_modules_are_disposed_after_the_battle()
    {
        OpenField();
        var actor = Sys_DataMgr.Get_AllEntity(E_Entity.Build)[0].Get<Comp_Animation>()!;
        var idle = new IdleModule();
        actor.animModules[(short)E_AnimState.Idle] = idle;
        BattleScheduler.singleton.FinishBattle(onFinish: null);
        Assert.True(idle.IsDisposed);
    }

    [Fact]
    public void Asynchronously_loaded_model_has_the_skin_of_its_level()
    {
        const int mark = 77;
        OpenField();
        BattleScheduler.NewEventEntityWith<CompEvent_AsyncCreate>().structs.Add(new()
        {
            creation = new() { eFunction = E_Entity.Hero, markID = mark, playerID = OwnPlayer, tblID = _hero, level = 2, hp = new(1, 1), enable = true },
            model = static () => Task.FromResult<Transform?>(Sys_ActorPoolMgr.GetPool(_hero, E_Entity.Hero)!.Rent().Transform),
        });
        _game.Pass(0.1);
        Assert.Equal(3, Find(mark).Get<Comp_Subjection>()!.skinID); // skins count from 1, levels from 0
    }

    /// <summary>Animates a unit that does nothing, and records whether it was disposed.</summary>
    private sealed class IdleModule() : BaseIdleModule(markID: 0, animator: null, bevs: [])
    {
        public bool IsDisposed { get; private set; }

        public override void Dispose() => IsDisposed = true;
    }

    /// <summary>Starts a practice battle, and stops its rules. From then on, only the test's actions happen.</summary>
    private void OpenField()
    {
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, 0, 1, 2); // with the buildings of dungeon 1, against dungeon 2; the 0 isn't used
        _game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Sys_PluginBattle.comp_MsgLogic!.logicEnable = false;
        _game.Pass(3);
    }

    /// <summary>Sets a unit on fire, or puts the fire out.</summary>
    private void Buff(E_BuffBevOp change, int holder) => Buff(change, _burning, isGood: false, holder);

    /// <summary>Adds a buff to a unit, or removes it.</summary>
    private void Buff(E_BuffBevOp change, int buff, bool isGood, int holder)
    {
        BattleScheduler.NewEventEntityWith<CompEvent_BuffAction>().structs.Add(
            new() { markID = holder, buffID = buff, eBuffOp = change, eBuffDir = isGood ? 1 : -1, recipientIds = [holder] });
        _game.Pass(0.2);
    }

    /// <summary>Places a hero on a cell of the field. Returns the hero's mark.</summary>
    private int AddHero(int x, int y) => Add(E_Entity.Hero, _hero, x, y);

    /// <summary>Places a unit with 100 health on a cell of the field. Returns its mark.</summary>
    private int Add(E_Entity kind, int id, int x, int y)
    {
        if (_lastMark == _firstMark)
        {
            OpenField();
        }
        BattleScheduler.NewEventEntityWith<CompEvent_Create>().structs.Add(new()
        {
            eFunction = kind,
            markID = ++_lastMark,
            playerID = OwnPlayer,
            tblID = id,
            gridPos = (x, y),
            hp = new(100, 100),
            eCampSide = E_CampSide.Player_Side,
            enable = true,
            model = () => Sys_ActorPoolMgr.GetPool(id, kind)!.Rent().Transform,
        });
        _game.Pass(0.1);
        return _lastMark;
    }

    /// <summary>Adds a hero who is visible, although the hero's island hasn't arrived yet.</summary>
    private int AddVisibleHero()
    {
        var hero = AddHero(60, 60);
        Find(hero).Get<Comp_ActorNode>()!.actorTrans.SetParent(null);
        return hero;
    }

    private static Entity Find(int mark) => Sys_DataMgr.Get_Entity(mark, E_Entity.eNull);

    private static Entity FindByName(string name) => Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Find(entity => entity.Get<Comp_Entity>()!.Name == name);

    /// <summary>Counts the objects of an effect.</summary>
    private static int Count(int effect) => Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Count(entity => entity.Get<Comp_Subjection>()!.tableID == effect);

    private static Vector3 PositionOf(Entity entity) => entity.Get<Comp_ActorNode>()!.actorTrans.Pos;

    /// <summary>Returns a behaviour from the design tables.</summary>
    private static BevChain ChainOf(int id) => SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, id)!;

    /// <summary>Returns a new behaviour that begins with some of its nodes.</summary>
    private static BevChain Chain(List<int> starts, params ActionNode[] nodes) =>
        new() { bev = new Bev { BevID = 1, StartIDs = starts }, nodes = nodes.ToDictionary(static node => node.ID) };

    /// <summary>Returns a node of a behaviour.</summary>
    /// <param name="function">Which function of the action is called; 0 for the first or only one.</param>
    /// <param name="next">The nodes that follow; -1 ends the path.</param>
    private static ActionNode Node(int id, E_NodeType action, int function, List<int> next, params List<Ref> parameters) =>
        new() { ID = id, Action = (int)action, NodeType = function, NextList = [new() { NextIDs = next }], RefList = parameters };
}
