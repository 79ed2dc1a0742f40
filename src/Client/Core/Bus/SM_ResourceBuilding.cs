namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Shows or hides the tip over a building with resources to collect. The message's result is the building's server id.</summary>
public class SM_ResourceBuilding
{
    /// <summary>The resource, a <see cref="ResourceType"/>.</summary>
    public int ResType;

    /// <summary>0 hides the tip until the resource can be collected again; any other number shows it.</summary>
    public float Status;
}
