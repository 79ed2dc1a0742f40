using Vantor.Battle.Animations;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <summary>
/// Tests behaviours. A behaviour shows an attack, a spell, a buff or a death. Animation modules start behaviours: a unit has a module for each of its
/// states.
/// </summary>
public sealed class BehaviourTests : IDisposable
{
    /// <summary>The behaviour that shows an archer's attack.</summary>
    private const int _arrow = 3002;

    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    public BehaviourTests() => _field = new(_game);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Arrow_flies_to_its_target_and_disappears()
    {
        var (archer, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        var isHit = false;
        Sys_BevAgent.Play(ChainOf(_arrow), archer, [target], durations: [1], onEnd: (_, isSuccess) => isHit = isSuccess); // hits after a second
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
    [InlineData(105101, 0)] // a basic attack
    [InlineData(105201, 1)] // the special skill of the same hero
    public void Only_a_special_skill_shows_a_light_below_the_hero(int skill, int lights)
    {
        const int light = 3041; // an effect
        const int healing = 3024; // the behaviour that shows the skill
        var hero = _field.AddHero(60, 60);
        var module = AnimModuleFactory.GetSkillModule(SkillModuleType.Base, hero, animator: null, CreateModuleSettings(healing, skill));
        module.SetData(new SkillData(hero, [new(_field.AddHero(62, 60), 1), new(_field.AddHero(64, 60), 1)], skill, targetPos: default, exSpd: 0, trigger: ""));
        module.OnEnter(last: null); // begins to show the skill
        _game.Pass(0.3);
        Assert.Equal(lights, CountEffects(light));
    }

    /// <summary>
    /// Players can't cast these spells yet, so the test sends the message with which the battle rules report a cast. The message contains positions in
    /// thousandths of a world unit.
    /// </summary>
    [Theory]
    [InlineData(800101)]
    [InlineData(800201)]
    public void Spell_effect_appears_at_its_target(int spell)
    {
        var cast = new BMSG_RELEASE_MAGIC { fps = BattleScheduler.singleton.NextAFPS, skillId = spell, magicId = spell, posX = 30_000, posY = 30_000, tPosX = 90_000, tPosY = 105_000 };
        cast.endFps = cast.fps + 1;
        BattleRuleMessages.Send(BMsgTypes._BMSG_RELEASE_MAGIC, cast);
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
    [InlineData(SkillModuleType.ThreeStage, false, false)]
    [InlineData(SkillModuleType.SpecialInThird, true, true)]
    [InlineData(SkillModuleType.Laser, true, false)] // a beam, which disappears with the attack; an arrow flies on
    public void Shot_depends_on_the_type_of_the_attack(SkillModuleType type, bool isSeenDuringAttack, bool isSeenAfterwards)
    {
        const int skill = 1;
        var (archer, target) = (_field.AddHero(60, 60), _field.AddHero(70, 60));
        var attack = AnimModuleFactory.GetSkillModule(type, archer, animator: null, CreateModuleSettings(_arrow, skill));
        var fasterAttack = new SkillData(archer, [new(target, 1)], skill, targetPos: default, exSpd: 0.2f, trigger: "");
        attack.SetData(fasterAttack);
        attack.SetData(fasterAttack);
        Assert.Equal(1.4f, attack.animSpeed, 0.001f); // the speed bonuses add up until OnExit

        attack.OnEnter(last: null);
        _game.Pass(0.3);
        Assert.Equal(isSeenDuringAttack, FindEffect("shot").IsAlive);
        attack.OnExit(attack);
        _game.Pass(0.2);
        Assert.Equal(isSeenAfterwards, FindEffect("shot").IsAlive);
    }

    [Fact]
    public void Unit_without_a_death_effect_still_disappears()
    {
        const int missing = 999_999; // there is no behaviour with this id
        var hero = _field.AddHero(60, 60);
        var death = new BaseDieModule(hero, animator: null, new() { ["Eft_Destroy"] = new() { Catagory = BevID.COMMON, SkillBevID = missing } });
        _game.AcceptError(); // the module has reported the missing behaviour
        death.OnEnter(last: null); // begins to show the death
        _game.Pass(0.5);
        Assert.True(Find(hero).IsAlive);
        _game.Pass(1);
        Assert.False(Find(hero).IsAlive);
    }

    [Fact]
    public void Model_of_a_hero_who_died_in_stealth_is_visible_again()
    {
        const int stealth = 211; // a behaviour
        var hero = _field.AddVisibleHero();
        var model = Find(hero).Get<Comp_ActorNode>()!.MovableModel!.Owner.GetComponentInChildren<MeshRenderer>(includeInactive: true)!;
        Sys_BevAgent.Play(ChainOf(stealth), hero, [hero]);
        _game.Pass(0.2);
        Assert.Equal(0.553f, Visibility()); // half transparent

        Remove(hero); // the model returns to its pool, and the next hero gets it
        _game.Pass(0.2);
        Assert.Equal(1, Visibility());

        float Visibility()
        {
            var values = new PropertyBlock();
            model.GetPropertyBlock(values);
            return values.GetVector("_AddAlpha").X;
        }
    }

    /// <summary>Creates the settings of an animation module that shows a skill with a behaviour.</summary>
    private static Dictionary<string, EffectConfig> CreateModuleSettings(int behaviour, int skill) => new() { [$"{skill}"] = new() { Catagory = BevID.COMMON, SkillBevID = behaviour } };

    /// <summary>Returns a behaviour from the design tables.</summary>
    private static BevChain ChainOf(int id) => SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, id)!;
}
