namespace Vantor.Battle.Animations;

/// <summary>How an entity shows that its attack was interrupted, for example by a stun. The animation table has a column for this, which isn't read yet.</summary>
public enum DebuffModuleType
{
    /// <summary>The entity staggers, if its model has an animation for that. There is no other kind yet.</summary>
    Base,
}
