using Vantor.Battle.Pools;

namespace Vantor.Tests.Battle;

/// <summary>Tests the pools in which a battle keeps the models of units and effects, to use them again.</summary>
public sealed class ActorPoolTests : IDisposable
{
    /// <summary>Id of the ring below a hero of the player.</summary>
    private const int _ringId = BevID.Player_Camp_Ring;

    private readonly TestGame _game = TestGame.Playing();

    public ActorPoolTests() => _ = new PracticeField(_game); // opens a battle

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Returned_model_is_hidden_and_back_in_its_pool()
    {
        var pool = Sys_ActorPoolMgr.GetPool(_ringId)!;
        var unused = pool.Count;
        var ring = pool.Rent();
        Assert.True(ring.Owner.ActiveInHierarchy);
        Sys_ActorPoolMgr.ReturnActor(ring);
        Assert.Equal(Math.Max(unused, 1), pool.Count); // Rent creates a model only if the pool is empty
        Assert.False(ring.Owner.ActiveSelf);
    }

    [Fact]
    public void Model_returned_after_the_battle_is_destroyed()
    {
        var ring = Sys_ActorPoolMgr.GetPool(_ringId)!.Rent();
        BattleScheduler.singleton.FinishBattle(onFinish: null);
        Sys_ActorPoolMgr.ReturnActor(ring);
        _game.Pass(0.1);
        Assert.True(ring == null);
        Assert.Null(Sys_ActorPoolMgr.GetPool(_ringId));
    }

    [Fact]
    public void Heroes_and_soldiers_share_a_pool_but_levels_of_a_building_do_not()
    {
        const int unit = 2001, tower = 40;
        Assert.Same(Sys_ActorPoolMgr.GetPool(unit, E_Entity.Soldier), Sys_ActorPoolMgr.GetPool(unit, E_Entity.Hero));
        Assert.NotSame(Sys_ActorPoolMgr.GetPool(tower, E_Entity.Build, level: 1), Sys_ActorPoolMgr.GetPool(tower, E_Entity.Build, level: 2));
    }

    [Fact]
    public void Preloading_fills_a_pool_once()
    {
        const int hero = 2010;
        const int modelCount = 3;
        var plan = new Dictionary<int, PreloadItem> { [hero] = new(E_Entity.Hero, level: 1, skinID: 0, modelCount) };
        Assert.Single(Sys_ActorPoolMgr.PreLoad(plan)); // PreLoad returns a task for each kind of model that it creates
        var pool = Sys_ActorPoolMgr.GetPool(hero, E_Entity.Hero)!;
        Assert.Equal(0, pool.Count);
        _game.Pass(0.5);
        Assert.Equal(modelCount, pool.Count);
        Assert.Empty(Sys_ActorPoolMgr.PreLoad(plan));
        Assert.Empty(plan); // PreLoad has removed the hero from the plan, because the models were already requested
    }
}
