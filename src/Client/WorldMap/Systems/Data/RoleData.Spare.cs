namespace Vantor.Sys.WorldMap.Data;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RoleData
{
    public bool hasGuild => guild != null;
}
