namespace Vantor.Data.Game;

/// <summary>Marks an object in a scene as a hero.</summary>
public sealed class GRole : GData
{
    public int RoleID;
}
