namespace Vantor.Battle.Pools;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EobjPool
{
    /// <summary>It doesn't go with what it hung on.</summary>
    protected override void OnBeforeReturn(Transform instance)
    {
        base.OnBeforeReturn(instance);
        if (pool != null)
        {
            instance.SetParent(pool);
            instance.Reset();
        }
    }
}
