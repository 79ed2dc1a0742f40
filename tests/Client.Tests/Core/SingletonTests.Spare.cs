using GameUtils;

namespace Vantor.Tests.Core;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class SingletonTests
{
    [Fact]
    public void Disposed_component_is_replaced_by_a_new_one()
    {
        using var engine = new BareEngine();
        var first = MonoSingletonProperty<TestComponent>.Instance; // the first use creates the component
        MonoSingletonProperty<TestComponent>.Dispose();
        engine.RunFrame(0.1);
        Assert.True(first == null); // destroyed objects equal null

        var second = MonoSingletonProperty<TestComponent>.Instance;
        Assert.True(second != null);
    }
}
