namespace Vantor.Data.Game;

/// <summary>Marks an object in a scene as a hero.</summary>
public sealed class GRole : GData
{
    /// <summary>Id of the hero in the design table.</summary>
    public int RoleID;
}
