using Vantor.Battle.Components;

namespace Vantor.Tests.Battle;

/// <content>
/// Tests of spare methods. An ActorTrans is a handle to an object, and can exist before the object does. In the names of its methods, U stands for the
/// object's Transform.
/// </content>
public sealed partial class ActorTests
{
    [Fact]
    public void Object_is_bound_to_its_handle()
    {
        var bindings = 0;
        var handle = new ActorTrans { OnSetUTranform = () => bindings++ };
        Assert.Null(handle.GetObjName());
        handle.SetUTransform(new SceneObject("arrow", new Transform()).Transform);
        Assert.Equal((1, "arrow"), (bindings, handle.GetObjName()));
    }

    [Fact]
    public void Handles_can_have_parents_and_children()
    {
        var (outer, inner, withoutObject) = (default(ActorTrans), default(ActorTrans), default(ActorTrans));
        outer.SetUTransform(new SceneObject("outer", new Transform()).Transform);
        inner.SetUTransform(new SceneObject("inner", new Transform()).Transform);
        Assert.NotEqual(outer.GetUInstanceID(), inner.GetUInstanceID());

        Assert.True(outer.SetUChild(inner));
        Assert.Same(outer.uTransform, inner.uParent);
        Assert.True(inner.SetUParent(withoutObject)); // takes inner out of outer
        Assert.Null(inner.uParent);

        // A handle without an object can't be a child.
        Assert.False(withoutObject.SetUParent(outer));
        Assert.False(outer.SetUChild(withoutObject));
        Assert.False(outer.SetUChild((Transform?)null));
    }

    /// <summary>Comp_MgrFlag gives an entity an object of its own.</summary>
    [Fact]
    public void Object_of_an_entity_is_destroyed_with_the_entity()
    {
        var flag = new Comp_MgrFlag { transform = new SceneObject("flag", new Transform()).Transform };
        var transform = flag.transform;
        flag.Reset(); // called when the entity is removed
        _game.Pass(0.1);
        Assert.True(flag.transform == null && transform == null);
    }
}
