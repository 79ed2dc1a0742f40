using System.Runtime.InteropServices;
using Vantor.Battle.Animations;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <summary>Tests the behaviours in the design tables, which show attacks, spells, buffs and deaths.</summary>
public sealed class BehaviourTests : IDisposable
{
    /// <summary>The behaviour that shows an archer's attack.</summary>
    private const int _arrow = 3002;

    /// <summary>The effect of the buff that sets a unit on fire.</summary>
    private const int _flames = 3017;

    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    public BehaviourTests() => _field = new(_game);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Arrow_flies_to_its_target_and_disappears()
    {
        var (archer, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        var isHit = false;
        Sys_BevAgent.Play(ChainOf(_arrow), archer, [target], durations: [1], onEnd: (_, isSuccess) => isHit = isSuccess);
        _game.Pass(0.7);
        Assert.InRange(PositionOf(FindEffect("shot")).X, (60 * CellSize) + 2, (70 * CellSize) - 1);
        Assert.False(isHit); // the arrow is between the two heroes

        _game.Pass(0.5);
        Assert.True(isHit);
        Assert.False(FindEffect("shot").IsAlive);
    }

    [Fact]
    public void Lightning_connects_caster_and_target_and_disappears()
    {
        const int lightning = 3021; // a behaviour
        var (caster, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        Sys_BevAgent.Play(ChainOf(lightning), caster, [target], durations: [0]);
        _game.Pass(0.2);
        var line = FindEffect("shot").Get<Comp_ActorNode>()!.actorTrans.uTransform!.Owner.GetComponent<LineRenderer>()!;
        Assert.True(line.Enabled);
        Assert.Equal(PointOf(caster, E_HangPoint.Fire), line.GetPoint(0));
        Assert.Equal(PointOf(target, E_HangPoint.Body), line.GetPoint(line.PointCount - 1));
        _game.Pass(0.5);
        Assert.False(FindEffect("shot").IsAlive);

        static Vector3 PointOf(int hero, E_HangPoint point) => Find(hero).Get<Comp_HangPoint>()!.GetHangPoint(point)!.Position;
    }

    [Theory]
    [InlineData(105101, 0)] // an attack
    [InlineData(105201, 1)] // healing for all heroes nearby
    public void Only_healing_shows_a_light_under_the_caster(int skill, int lights)
    {
        const int light = 3041; // an effect
        const int healing = 3024; // a behaviour
        var healer = _field.AddHero(60, 60);
        var use = AnimModuleFactory.GetSkillModule(SkillModuleType.Base, healer, animator: null, new() { [$"{skill}"] = new() { Catagory = BevID.COMMON, SkillBevID = healing } });
        use.SetData(new SkillData(healer, [new(_field.AddHero(62, 60), 1), new(_field.AddHero(64, 60), 1)], skill, targetPos: default, exSpd: 0, trigger: ""));
        use.OnEnter(last: null);
        _game.Pass(0.3);
        Assert.Equal(lights, CountEffects(light));
    }

    /// <summary>
    /// Players can't cast these spells yet, so the message of the battle rules is simulated. Its positions are in thousandths of a unit.
    /// </summary>
    [Theory]
    [InlineData(800101)]
    [InlineData(800201)]
    public void Spell_effect_appears_at_its_target(int spell)
    {
        var cast = new BMSG_RELEASE_MAGIC { fps = BattleScheduler.singleton.NextAFPS, skillId = spell, magicId = spell, posX = 30_000, posY = 30_000, tPosX = 90_000, tPosY = 105_000 };
        cast.endFps = cast.fps + 1;
        Sys_PluginBattle.OnLogicCallBack(BattleData.battleID, 0, (int)BMsgTypes._BMSG_RELEASE_MAGIC, MemoryMarshal.AsBytes(new ReadOnlySpan<BMSG_RELEASE_MAGIC>(ref cast)));
        _game.Pass(0.3);
        Assert.Equal(new Vector3(90, 0, 105), PositionOf(FindEffect("spell")));
    }

    [Fact]
    public void Interrupted_behaviour_removes_its_effects()
    {
        var (archer, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        bool? end = null;
        var agent = Sys_BevAgent.Play(ChainOf(_arrow), archer, [target], durations: [1], onEnd: (_, isSuccess) => end = isSuccess);
        _game.Pass(0.3);
        Assert.True(FindEffect("shot").IsAlive);
        agent.status = E_BevAgentStatus.INTERRUPT;
        _game.Pass(0.2);
        Assert.False(end); // the behaviour has ended without success
        Assert.False(FindEffect("shot").IsAlive);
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
        var (archer, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        var attack = AnimModuleFactory.GetSkillModule(kind, archer, animator: null, new() { [$"{skill}"] = new() { Catagory = BevID.COMMON, SkillBevID = _arrow } });
        attack.SetData(new SkillData(archer, [new(target, 1)], skill, targetPos: default, exSpd: 0.2f, trigger: ""));
        attack.SetData(new SkillData(archer, [new(target, 1)], skill, targetPos: default, exSpd: 0.2f, trigger: ""));
        Assert.Equal(1.4f, attack.animSpeed, 0.001f); // 1, and 0.2 more for each of the two attacks
        attack.OnEnter(last: null);
        _game.Pass(0.3);
        Assert.Equal(isSeen, FindEffect("shot").IsAlive);
        attack.OnExit(attack);
        _game.Pass(0.2);
        Assert.Equal(isSeenToItsEnd, FindEffect("shot").IsAlive);
    }

    [Fact]
    public void Unit_without_a_death_effect_still_disappears()
    {
        var hero = _field.AddHero(60, 60);
        var death = new BaseDieModule(hero, animator: null, new() { ["Eft_Destroy"] = new() { Catagory = BevID.COMMON, SkillBevID = 999_999 } });
        _game.ExpectError(); // the table refers to an effect that doesn't exist
        death.OnEnter(last: null);
        _game.Pass(0.5);
        Assert.True(Find(hero).IsAlive);
        _game.Pass(1);
        Assert.False(Find(hero).IsAlive);
    }

    /// <summary>When a unit dies, its effect returns to the pool once, and not again when the effect's time is over.</summary>
    [Fact]
    public void Buff_effect_ends_with_the_buff_or_its_holder()
    {
        const int burning = 700101;
        var (first, second) = (_field.AddHero(60, 60), _field.AddHero(64, 60));
        Buff(E_BuffBevOp.Add, burning, isGood: false, first);
        Buff(E_BuffBevOp.Add, burning, isGood: false, second);
        Buff(E_BuffBevOp.Add, burning, isGood: false, first); // burns already
        Assert.Equal(2, CountEffects(_flames));
        Buff(E_BuffBevOp.Remove, burning, isGood: false, first);
        Assert.Equal(1, CountEffects(_flames));
        Remove(second);
        _game.Pass(0.2);
        Assert.Equal(0, CountEffects(_flames));
    }

    [Fact]
    public void Buffs_with_the_same_effect_are_shown_separately()
    {
        const int shielded = 700105, hardened = 700107, bubble = 3022; // two buffs, and the effect of both
        var hero = _field.AddHero(60, 60);
        foreach (var (change, buff, bubbles) in (ReadOnlySpan<(E_BuffBevOp, int, int)>)
            [(E_BuffBevOp.Add, shielded, 1), (E_BuffBevOp.Add, hardened, 2), (E_BuffBevOp.Remove, shielded, 1), (E_BuffBevOp.Remove, hardened, 0), (E_BuffBevOp.Add, hardened, 1)])
        {
            Buff(change, buff, isGood: true, hero);
            Assert.Equal(bubbles, CountEffects(bubble));
        }
    }

    [Fact]
    public void Shield_size_matches_the_protected_building()
    {
        const int shielded = 700105, bubble = 3022, mine = 2; // a buff, its effect, and a kind of building
        Buff(E_BuffBevOp.Add, shielded, isGood: true, _field.AddHero(60, 60));
        Buff(E_BuffBevOp.Add, shielded, isGood: true, _field.Add(E_Entity.Build, mine, 64, 60));
        Assert.Equal([1, 3], Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Where(static entity => entity.Get<Comp_Subjection>()!.tableID == bubble)
            .Select(static entity => MathF.Round(entity.Get<Comp_ActorNode>()!.actorTrans.Scale.X)).Order());
    }

    [Fact]
    public void Hero_who_died_in_stealth_returns_visible()
    {
        const int unseen = 211; // a behaviour
        var hero = _field.AddVisibleHero();
        var body = Find(hero).Get<Comp_ActorNode>()!.MovableModel!.Owner.GetComponentInChildren<MeshRenderer>(includeInactive: true)!;
        Sys_BevAgent.Play(ChainOf(unseen), hero, [hero]);
        _game.Pass(0.2);
        Assert.Equal(0.553f, Visibility()); // half transparent
        Remove(hero);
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

    /// <summary>Adds a buff to a unit, or removes it.</summary>
    private void Buff(E_BuffBevOp change, int buff, bool isGood, int holder)
    {
        BattleScheduler.NewEventEntityWith<CompEvent_BuffAction>().structs.Add(
            new() { markID = holder, buffID = buff, eBuffOp = change, eBuffDir = isGood ? 1 : -1, recipientIds = [holder] });
        _game.Pass(0.2);
    }

    /// <summary>Returns a behaviour from the design tables.</summary>
    private static BevChain ChainOf(int id) => SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, id)!;
}
