using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <summary>Tests the effects that show the buffs of a unit, such as flames on a hero who burns.</summary>
public sealed class BuffEffectTests : IDisposable
{
    // A harmful buff and its effect.
    private const int _burning = 700101;
    private const int _flames = 3017;

    // Two useful buffs with the same effect.
    private const int _shielded = 700105;
    private const int _hardened = 700107;
    private const int _bubble = 3022;

    private readonly TestGame _game = TestGame.Playing();
    private readonly PracticeField _field;

    public BuffEffectTests() => _field = new(_game);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Effect_ends_with_the_buff()
    {
        var (first, second) = (_field.AddHero(60, 60), _field.AddHero(64, 60));
        AddBuff(_burning, first);
        AddBuff(_burning, second);
        AddBuff(_burning, first); // burns already, so there is no other effect
        Assert.Equal(2, CountEffects(_flames));
        RemoveBuff(_burning, first);
        Assert.Equal(1, CountEffects(_flames)); // the second hero still burns
    }

    /// <summary>The effect must return to its pool only once. A second return would be an error in the log.</summary>
    [Fact]
    public void Effect_ends_with_the_unit()
    {
        var hero = _field.AddHero(60, 60);
        AddBuff(_burning, hero);
        Assert.Equal(1, CountEffects(_flames));
        Remove(hero);
        _game.Pass(0.2);
        Assert.Equal(0, CountEffects(_flames));
    }

    [Fact]
    public void Buffs_with_the_same_effect_are_shown_separately()
    {
        var hero = _field.AddHero(60, 60);
        AddBuff(_shielded, hero);
        Assert.Equal(1, CountEffects(_bubble));
        AddBuff(_hardened, hero);
        Assert.Equal(2, CountEffects(_bubble));
        RemoveBuff(_shielded, hero);
        Assert.Equal(1, CountEffects(_bubble));
        RemoveBuff(_hardened, hero);
        Assert.Equal(0, CountEffects(_bubble));
        AddBuff(_hardened, hero);
        Assert.Equal(1, CountEffects(_bubble));
    }

    [Fact]
    public void Shield_is_larger_around_a_building()
    {
        const int goldMine = 2;
        AddBuff(_shielded, _field.AddHero(60, 60));
        AddBuff(_shielded, _field.Add(E_Entity.Build, goldMine, 64, 60));
        var shields = Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Where(static entity => entity.Get<Comp_Subjection>()!.tableID == _bubble);
        Assert.Equal([1, 3], shields.Select(static shield => MathF.Round(shield.Get<Comp_ActorNode>()!.actorTrans.Scale.X)).Order());
    }

    private void AddBuff(int buff, int holder) => Change(E_BuffBevOp.Add, buff, holder);

    private void RemoveBuff(int buff, int holder) => Change(E_BuffBevOp.Remove, buff, holder);

    private void Change(E_BuffBevOp change, int buff, int holder)
    {
        const int useful = 1, harmful = -1;
        BattleScheduler.NewEventEntityWith<CompEvent_BuffAction>().structs.Add(
            new() { markID = holder, buffID = buff, eBuffOp = change, eBuffDir = buff == _burning ? harmful : useful, recipientIds = [holder] });
        _game.Pass(0.2);
    }
}
