namespace Vantor.Battle.Components;

/// <summary>The owner and the kind of an entity.</summary>
public sealed class Comp_Subjection
{
    /// <summary>The battle's number for the player.</summary>
    public int playerID;
    public int armyID;

    /// <summary>Id of the entity's row in its table.</summary>
    public int tableID;
    public int skinID;
}
