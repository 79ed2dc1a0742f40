namespace Vantor.SDK;

/// <summary>A part of the SDK that is made when it is first needed, and ends with the SDK.</summary>
public abstract class AbstractBaseModule
{
    protected AbstractBaseModule(VantorContent? content = null)
    {
        if (content != null)
        {
            UDIDManager.SetUDID(content.DeviceId);
        }
    }

    private protected static VantorConfiguration Configuration => VantorConfigurationManager.Configuration;

    public virtual void Destroy()
    {
    }
}
