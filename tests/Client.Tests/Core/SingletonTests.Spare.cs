using GameUtils;

namespace Vantor.Tests.Core;

/// <content>Tests of spare code.</content>
public sealed partial class SingletonTests
{
    [Fact]
    public void Disposed_component_is_replaced_by_a_new_one()
    {
        using var bare = new BareEngine();
        var first = MonoSingletonProperty<Existing>.Instance; // creates the component, because the scene has none
        MonoSingletonProperty<Existing>.Dispose();
        bare.Pass(0.1);
        Assert.True(first == null);
        Assert.True(Existing.Instance != null);
    }
}
