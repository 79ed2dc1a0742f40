namespace Vantor.Sys.SysMessage.Msg;

/// <summary>
/// What the sign at a resource building shows: the resource, and how full the building is, in per cent. A status of 0 hides the sign for a while.
/// </summary>
public class SM_ResourceBuilding
{
    /// <summary>The resource, a <see cref="ResourceType"/>.</summary>
    public int ResType;

    /// <summary>How full the building is, in per cent; 0 hides the sign for a while.</summary>
    public float Status;
}
