namespace Vantor.Sys.SysMessage.Msg;

/// <summary>What the sign over a resource building shows.</summary>
public class SM_ResourceBuilding
{
    /// <summary>The resource, a <see cref="ResourceType"/>.</summary>
    public int ResType;

    /// <summary>How full the building is, in percent; 0 hides the sign until there is something to collect again.</summary>
    public float Status;
}
