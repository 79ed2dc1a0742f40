namespace Vantor.Render;

/// <summary>Destroys its object after <see cref="stayTime"/> seconds.</summary>
[ForContent]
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
