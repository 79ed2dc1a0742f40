namespace Vantor.Render;

/// <summary>Ends its object after a while.</summary>
public sealed class HMFxDistory : Component
{
    public float stayTime = 10;

    protected override void Frame()
    {
        stayTime -= Time.Delta;
        if (stayTime <= 0)
        {
            Destroy(Owner);
        }
    }
}
