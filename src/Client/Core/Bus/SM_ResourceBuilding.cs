namespace Vantor.Sys.SysMessage.Msg;

/// <summary>Shows or hides the sign over a building that produces a resource.</summary>
public class SM_ResourceBuilding
{
    /// <summary>The resource, a <see cref="ResourceType"/>.</summary>
    public int ResType;

    /// <summary>0 hides the sign until the resource can be collected again; any other number shows it.</summary>
    public float Status;
}
