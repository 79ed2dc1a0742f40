namespace Vantor.Battle.Pools;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EobjPool
{
    protected override void OnBeforeRent(Transform instance)
    {
        base.OnBeforeRent(instance);
        SetPoolName();
    }

    /// <summary>It doesn't go with what it hung on.</summary>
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

    /// <summary>Who looks at the scene sees how many there are.</summary>
    private void SetPoolName()
    {
        if (pool != null)
        {
            pool.Owner.Name = $"EObjPool ({pool.ChildCount})";
        }
    }
}
