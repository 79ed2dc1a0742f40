namespace Vantor.Battle.Components;

/// <summary>Whose something is, and of which kind.</summary>
public sealed class Comp_Subjection
{
    /// <summary>The battle's number for the player.</summary>
    public int playerID;
    public int armyID;

    /// <summary>Its row in its table.</summary>
    public int tableID;
    public int skinID;
}
