namespace Vantor.Sys.SysMessage.Msg;

/// <summary>The payload of <see cref="SysMessageTypes.SMT_ShowBuildingResource"/>: shows or hides the tip over a building with resources.</summary>
public class SM_ResourceBuilding
{
    /// <summary>The resource, a <see cref="ResourceType"/>.</summary>
    public int ResType;

    /// <summary>0 hides the tip until the resource can be collected again; any other number shows it.</summary>
    public float Status;
}
