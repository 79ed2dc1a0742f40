namespace Vantor.SDK;

/// <summary>A part of the SDK that is made when it is first needed, and ends with the SDK.</summary>
public abstract class AbstractBaseModule
{
    protected static VantorConfiguration Configuration => VantorConfiguration.Current;

    public virtual void Destroy()
    {
    }
}
