namespace Vantor.Sys.WorldMap.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RoleData
{
    public bool hasGuild => guild != null;
}
