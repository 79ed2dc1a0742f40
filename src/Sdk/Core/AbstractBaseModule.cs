namespace Vantor.SDK;

/// <summary>Base class of the SDK's modules. A module is created on first use and destroyed when the SDK shuts down.</summary>
public abstract class AbstractBaseModule
{
    /// <param name="content">Contains the device id that the whole SDK uses from now on; null to keep the current id.</param>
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
