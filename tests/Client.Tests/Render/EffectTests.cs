using Vantor.ABManager;
using Vantor.Game.GameResources;
using Vantor.Render;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests effects, which are played by their id. The test registers its own effect with id 1.</summary>
public sealed class EffectTests : IDisposable
{
    private const int _id = 1;
    private const int _unknownId = 77;
    private const double _secondsPerFrame = 0.1;

    private readonly BareEngine _engine = new();
    private readonly GameEffectMgr _effects;

    public EffectTests()
    {
        var template = new SceneObject("fx");
        template.SetActive(false);
        ResourcesMgr.GetInstance().NodeRes.NodeAssetList = new() { [_id] = new AssetInfo("b", "a") { AssetObject = template } };
        _effects = GameEffectMgr.Instance;
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Effect_plays_after_its_delay_and_its_object_is_reused()
    {
        var (beginnings, endings) = (0, 0);
        var first = Play(lifeTime: 1, delay: 0.5f)!;
        first.SetDelayCallback(() => beginnings++);
        first.SetCallback(() => endings++);
        var effectObject = first.inst!;
        Run(0.4);
        Assert.False(effectObject.ActiveInHierarchy);
        Run(0.3);
        Assert.True(effectObject.ActiveInHierarchy);
        Run(1.2);
        Assert.False(effectObject.ActiveInHierarchy);
        Assert.Equal((1, 1, 0), (beginnings, endings, _effects.Playing.Count));

        var second = Play(lifeTime: -1)!;
        Assert.Same(effectObject, second.inst);
        // These calls must not stop the second effect, although it uses the object of the first one.
        _effects.StopEffect(first);
        _effects.DestroyEffect(first);
        Run(5);
        Assert.Same(second, Assert.Single(_effects.Playing));
        Assert.True(effectObject.ActiveInHierarchy);
    }

    [Fact]
    public void Effect_stopped_by_its_own_callback_is_pooled_once()
    {
        var first = Play(lifeTime: 1, delay: 0.1f)!;
        first.SetDelayCallback(() => _effects.StopEffect(first));
        Run(0.3);
        var second = Play(lifeTime: 1)!;
        second.SetCallback(() => _effects.StopEffect(second));
        Run(1.2);
        Assert.Empty(_effects.Playing);
        // If the pool contained an effect twice, the second call would return null.
        Assert.NotNull(Play(lifeTime: 1));
        Assert.NotNull(Play(lifeTime: 1));
    }

    [Fact]
    public void Effect_lasts_until_its_particles_end()
    {
        var template = (SceneObject)ResourcesMgr.GetInstance().GetNodeInfo(_id).AssetObject!;
        template.AddComponent<ParticleSystem>().LifetimeFactor = 2; // by default, particles live for one second
        template.AddComponent<ParticleSystem>().LifetimeFactor = 3;

        var effect = Play(lifeTime: 1)!;

        Assert.Equal((EffectType.Particle, 3), (effect.type, effect.lifeTime));
    }

    [Fact]
    public void Pools_keep_50_effects_and_are_dropped_when_unused()
    {
        var playing = Enumerable.Range(0, 51).Select(_ => Play(lifeTime: -1)!).ToArray();
        var objects = playing.Select(effect => effect.inst!).ToArray();
        foreach (var effect in playing)
        {
            _effects.StopEffect(effect);
        }
        Run(0.1);
        Assert.Equal(50, objects.Count(effect => effect != null));
        // A pool is dropped after three minutes without use. These frames take 198 seconds. A single long frame would only count as a third of a second.
        for (var i = 0; i < 600; i++)
        {
            _engine.RunFrame(0.33);
        }
        Assert.Equal(0, objects.Count(effect => effect != null));
        Assert.NotNull(Play(lifeTime: 1));
    }

    [Fact]
    public void Effects_end_with_their_parent_and_unknown_ones_are_ignored()
    {
        var parent = new SceneObject("unit");
        var effect = _effects.PlayEffect(_id, parent.Transform, Vector3.UnitX, Vector3.One, delay: 0); // without a life time, it plays until it is stopped
        Assert.Equal(Vector3.UnitX, effect!.inst!.Transform.Position);
        EngineObject.Destroy(parent);
        Run(0.3);
        Assert.Empty(_effects.Playing);
        _effects.StopEffect(effect); // does nothing, because the effect has already ended

        Assert.Null(_effects.PlayEffect(_unknownId, null, Vector3.Zero, Vector3.One, delay: 0));
        _effects.CacheEffectById(_unknownId, num: 5);
        _effects.CacheEffectById(_id, num: 5);
        Assert.NotNull(Play(lifeTime: 1));
    }

    private GameEffect? Play(float lifeTime, float delay = 0) => _effects.PlayEffect(_id, null, Vector3.Zero, Vector3.One, lifeTime, delay);

    private void Run(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= _secondsPerFrame)
        {
            _engine.RunFrame(_secondsPerFrame);
        }
    }
}
