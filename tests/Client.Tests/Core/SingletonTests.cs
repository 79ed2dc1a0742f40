using GameUtils;

namespace Vantor.Tests.Core;

/// <summary>Tests the base classes of objects of which there is only one.</summary>
public sealed partial class SingletonTests
{
    [Fact]
    public void Simultaneous_threads_get_the_same_singleton()
    {
        using var engine = new BareEngine();
        var found = new Slow[8];
        Parallel.For(0, found.Length, i => found[i] = Slow.singleton);
        Assert.Single(found.Distinct());
        Assert.Equal(1, found[0].Inits);

        found[0].Dispose();
        Assert.NotSame(found[0], Slow.singleton);
    }

    [Fact]
    public void Singleton_component_is_found_in_the_scene_or_created_at_its_path()
    {
        using var engine = new BareEngine();
        var existing = new SceneObject("anywhere").AddComponent<TestComponent>();
        Assert.Same(existing, TestComponent.Instance);

        var root = new SceneObject("A");
        Assert.Equal("A/B/C", WithPath.Instance.Owner.Path);
        Assert.Same(root, WithPath.Instance.Transform.Parent!.Parent!.Owner);

        EngineObject.DestroyNow(root);
        Assert.Equal("A/B/C", WithPath.Instance.Owner.Path);
        Assert.True(Scene.Find("A")!.IsPersistent); // created objects survive a change of scene
    }

    /// <summary>A component without a path.</summary>
    public sealed class TestComponent : MonoSingleton<TestComponent>;

    /// <summary>A component whose object is created at this path.</summary>
    [MonoSingletonPath("A/B/C")]
    public sealed class WithPath : MonoSingleton<WithPath>;

    /// <summary>An object whose creation takes so long that other threads ask for it, too.</summary>
    private sealed class Slow : Singleton<Slow>
    {
        private Slow() => Thread.Sleep(1);

        public int Inits { get; private set; }

        public override void OnSingletonInit() => Inits++;
    }
}
