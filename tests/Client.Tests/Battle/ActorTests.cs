using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Battle.Widgets;
using Vantor.BattleEngine;
using Vantor.UI.Compents;

namespace Vantor.Tests.Battle;

/// <summary>
/// Tests what the player sees when a unit moves, attacks, is hit or dies. The battle rules are stopped. The tests send the messages that
/// the rules would send.
/// </summary>
public sealed partial class ActorTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();
    private readonly List<BattleMessageEnum.OnHomesCollide> _collisions = [];

    public ActorTests()
    {
        MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(_collisions.Add);
        // A practice battle: the player gets the buildings of dungeon 1, and attacks dungeon 2. The 0 isn't used.
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, 0, 1, 2);
        _game.Pass(8); // by then, there are heroes on the field
        Sys_PluginBattle.comp_MsgLogic!.logicEnable = false; // stops the battle rules
        _game.Pass(3);
    }

    public void Dispose() => _game.Dispose();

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
        Assert.Equal(start.X + 3, hero.Get<Comp_ActorNode>()!.actorTrans.Pos.X, 0.1f); // 3 world units in a second
    }

    [Fact]
    public void Attacking_hero_turns_to_the_target()
    {
        var hero = FindHero();
        var animation = hero.Get<Comp_Animation>()!;
        const int basicAttack = 182101; // a skill
        const int millisecondsUntilHit = 100;
        var attack = new BMSG_ENTITY_ATTACK { fps = NextFrame, endFps = NextFrame + 10, id = hero.Get<Comp_Entity>()!.MarkID, skillId = basicAttack, dataLen = 1 };
        var target = Sys_DataMgr.Get_AllEntity(E_Entity.Build)[0];
        (attack.taretIds[0], attack.time[0]) = (target.Get<Comp_Entity>()!.MarkID, millisecondsUntilHit);
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_ATTACK, attack);
        _game.Pass(0.3);
        Assert.Equal(E_AnimState.Skill, animation.curModule!.state);
        Assert.Equal("Attack", animation.m_Animator!.State.Name);
        var body = hero.Get<Comp_ActorNode>()!;
        var toTarget = (target.Get<Comp_ActorNode>()!.actorTrans.Pos - body.actorTrans.Pos) with { Y = 0 };
        Assert.Equal(1, Vector3.Dot(Vector3.Normalize(toTarget), body.MovableModel!.Forward), 0.01f); // looks at the target

        _game.Pass(1.5); // the attack is over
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

        Kill(hero.Get<Comp_Entity>()!.MarkID);
        _game.Pass(0.5);
        Assert.Equal(E_AnimState.Die, hero.Get<Comp_Animation>()!.curModule!.state);
        Assert.False(army.UnitDatas[0].used); // the hero is no longer on the field
        var body = hero.Get<Comp_ActorNode>()!;
        var position = body.actorTrans.Pos;
        // Only the hero's own model is left. The ring below it and the bars above it have returned to their pools.
        Assert.Single(body.MovableModel!.Owner.GetComponentsInChildren<Actor>(includeInactive: true));
        _game.Pass(0.3);
        Assert.Equal(position, body.actorTrans.Pos); // the movement has ended

        _game.Pass(3); // the death has been shown
        Assert.False(hero.IsAlive);
        Assert.Equal(unusedModels + 1, pool.Count);
    }

    [Fact]
    public void Destroyed_core_sinks_into_ruins_of_its_own_size()
    {
        const int coreRuins = 3104; // number of the model
        var data = BattleScheduler.singleton.comp_DataMgr!;
        Kill(Sys_DataMgr.Get_HomeEntity(data.playerDics[data.targetUID]).Get<Comp_HomeNode>()!.coreBuildinMarkID);
        _game.Pass(1);
        Assert.Contains(Scene.FindAll<Actor>(), static actor => actor.tableID == coreRuins);
    }

    [Fact]
    public void Health_bar_shows_the_damage_of_the_first_hit()
    {
        var hero = FindHero();
        var (id, attributes) = (hero.Get<Comp_Entity>()!.MarkID, hero.Get<Comp_Attribute>()!);
        Assert.False(attributes.pnl_ArmyInfo!.Owner.ActiveSelf);

        BattleScheduler.AddTriggerAction(new TriggerData_GetHit(id, NextFrame, NextFrame + 1, new() { markID = id, amount = (int)attributes.Hp / 4, eHitType = E_HitType.Common }));
        _game.Pass(0.3);
        Assert.Equal(1, GetEndOfLostHealth(), 0.01f);
        _game.Pass(1);
        Assert.Equal(0.75f, GetEndOfLostHealth(), 0.01f);

        // Returns the end of the part that shows lost health, as a fraction of the bar. After a hit, this part shrinks.
        float GetEndOfLostHealth()
        {
            var shown = new PropertyBlock();
            attributes.hpBarComp!.GetComponent<Renderer>()!.GetPropertyBlock(shown);
            return shown.GetFloat("_DeltaFill");
        }
    }

    [Fact]
    public void Damage_numbers_do_not_overlap()
    {
        var hero = FindHero().Get<Comp_Entity>()!.MarkID;
        var numbersParent = Sys_ActorPoolMgr.GetPool(BevID.Universal_Num)!.Rent().Transform.Parent!.Owner;
        var camera = Camera.Main!.Transform;
        var maxAtOnce = 0;
        foreach (var kind in (E_HitType[])[E_HitType.Common, E_HitType.Skill, E_HitType.Common, E_HitType.Crit, E_HitType.Common, E_HitType.Common, E_HitType.Skill])
        {
            BattleScheduler.AddTriggerAction(new TriggerData_GetHit(hero, NextFrame, NextFrame + 1, new() { markID = hero, amount = 12, eHitType = kind }));
            _game.Pass(0.2);
            var seen = numbersParent.GetComponentsInChildren<NumberComponent>().Where(static shown => shown.number == "-12" && shown.alpha > 0.5f)
                .Select(number => (number.Transform.Position, Size: number.Transform.WorldScale.Y)).ToList();
            maxAtOnce = Math.Max(maxAtOnce, seen.Count);
            Assert.All(seen, number => Assert.Single(seen, other => Overlap(number, other))); // each number only overlaps itself
        }
        Assert.InRange(maxAtOnce, 3, 5); // several numbers are visible at once

        bool Overlap((Vector3 Position, float Size) one, (Vector3 Position, float Size) other)
        {
            // Width of the three characters "-12" and height of a line, at size 1.
            const float width = 3 * 1.15f;
            const float height = 1.45f;
            var reach = 0.4f * (one.Size + other.Size); // 0.5 would forbid any overlap, but a little is allowed
            var offset = other.Position - one.Position;
            return MathF.Abs(Vector3.Dot(offset, camera.Right)) < width * reach && MathF.Abs(Vector3.Dot(offset, camera.Up)) < height * reach;
        }
    }

    [Fact]
    public void Damage_numbers_have_the_size_that_GetSize_returns()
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
    public void Island_collides_with_the_target_where_the_rules_say()
    {
        var data = Sys_DataMgr.singleton.Get_DataMgr()!;
        var attacker = data.TryGetRoleData(data.ownerUID)!.battlePlayerTmpID;
        _collisions.Clear();
        var island = Sys_DataMgr.Get_HomeEntity(attacker).Get<Comp_ActorNode>()!;

        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_MOVE, new BMSG_ENTITY_MOVE
        {
            fps = NextFrame,
            endFps = NextFrame + 30,
            id = attacker,
            playerId = attacker,
            type = (int)E_Entity.Home,
            time = 1000,
            dir = (short)E_Direction.Left,
            NewDir = (short)E_Direction.Left,
            value = 6000, // how far the island moves, in thousandths of a world unit
        });
        _game.Pass(2);

        Assert.Equal(attacker, Assert.Single(_collisions).playerID);
        var attackerData = data.roleDatas[attacker];
        var targetData = data.roleDatas[data.homeDics[E_Direction.Middle].playerID];
        var firstCellOfMiddleIsland = (25, 25);
        var (x, y) = GridMath.GetDirectionCenter(E_Direction.Left, firstCellOfMiddleIsland, (targetData.homeSize, attackerData.homeSize), targetData.homeDist);
        // Cells are 1.5 wide. The island has moved by 6 from the middle of its first cell.
        Assert.Equal(new Vector3(((x + 0.5f) * 1.5f) + 6, 0, (y + 0.5f) * 1.5f), island.actorTrans.Pos);
        Assert.True(island.actorTrans.IsActive);
    }

    [Fact]
    public void Buildings_land_on_the_ground_after_two_islands_have_collided_with_theirs()
    {
        var data = Sys_DataMgr.singleton.Get_DataMgr()!;
        var attackedIsland = Sys_DataMgr.Get_HomeEntity(data.homeDics[E_Direction.Middle].playerID).Get<Comp_HomeNode>()!;
        var core = Sys_DataMgr.Get_Entity(attackedIsland.coreBuildinMarkID, E_Entity.Build).Get<Comp_ActorNode>()!.actorTrans;
        var ground = core.Pos;
        foreach (var side in (Vector3[])[Vector3.UnitX, Vector3.UnitZ])
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.OnHomesCollide { playerID = data.playerDics[data.ownerUID], colidePos = ground + (side * 10) });
        }
        _game.Pass(0.3);
        Assert.True(core.Pos.Y > ground.Y + 0.1f); // the buildings are jumping
        _game.Pass(1);
        Assert.Equal(ground, core.Pos);
    }

    /// <summary>If the battle rules stopped in the middle of a frame, the battle would go on differently than on the other players' devices.</summary>
    [Fact]
    public void Errors_in_handlers_do_not_stop_the_battle_rules()
    {
        var frames = 0;
        Sys_PluginBattle.comp_MsgLogic!.Action_LockTarget.Add(static _ => throw new InvalidOperationException("error in a handler of a message"));
        BattleRuleMessages.Send(BMsgTypes._BMSG_LOCK_TARGET, default(BMSG_LOCK_TARGET));
        _game.AcceptError();

        Comp_FrameScheduler.Register_Action_TimeTick(static (_, _) => throw new InvalidOperationException("error in a handler of a logic frame"));
        Comp_FrameScheduler.Register_Action_TimeTick((_, _) => frames++);
        Comp_FrameScheduler.Invoke_Action_TimeTick(NextFrame, sliceTime: 33);
        _game.AcceptError();
        Assert.Equal(1, frames); // the second handler was called despite the error in the first
    }

    /// <summary>The next logic frame of the battle.</summary>
    private static int NextFrame => BattleScheduler.singleton.NextAFPS;

    /// <summary>Moves a hero along x, by 3 world units a second.</summary>
    private static void Move(Entity hero, int seconds)
    {
        var start = hero.Get<Comp_ActorNode>()!.actorTrans.Pos;
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_MOVE, new BMSG_ENTITY_MOVE
        {
            fps = NextFrame,
            endFps = NextFrame + (30 * seconds),
            id = hero.Get<Comp_Entity>()!.MarkID,
            type = (int)E_Entity.Hero,
            time = 1000 * seconds,
            PosX = (int)(start.X * 1000),
            PosY = (int)(start.Z * 1000),
            TargetX = 3000 * seconds, // the distance from PosX, in thousandths of a world unit
        });
    }

    private static Entity FindHero() => Sys_DataMgr.Get_AllEntity(E_Entity.Hero).FirstOrDefault(static hero => hero.Get<Comp_Animation>()!.inited);

    private static void Kill(int markId)
    {
        var death = new BMSG_ENTITY_DEAD { fps = NextFrame, endFps = NextFrame + 1, dataLen = 1 };
        (death.id[0], death.deathType[0]) = (markId, (short)E_DeathType.Damage);
        BattleRuleMessages.Send(BMsgTypes._BMSG_ENTITY_DEAD, death);
    }
}
