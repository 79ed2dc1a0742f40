namespace Vantor.Battle.Pools;

/// <content>Ready for use, called by nothing yet: effects create their objects without renting them from the pool.</content>
public sealed partial class EobjPool
{
    protected override void OnBeforeRent(Transform instance)
    {
        base.OnBeforeRent(instance);
        SetPoolName();
    }

    /// <summary>Moves the object back below <see cref="pool"/>, a scene object, so that it isn't destroyed with its former parent.</summary>
    protected override void OnBeforeReturn(Transform instance)
    {
        if (pool != null)
        {
            base.OnBeforeReturn(instance);
            instance.SetParent(pool);
            instance.Reset();
            SetPoolName();
        }
    }

    /// <summary>Writes the number of pooled objects into the pool's name, for developers who inspect the scene.</summary>
    private void SetPoolName()
    {
        if (pool != null)
        {
            pool.Owner.Name = $"EObjPool ({pool.ChildCount})";
        }
    }
}
