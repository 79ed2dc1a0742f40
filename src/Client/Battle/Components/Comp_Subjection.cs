namespace Vantor.Battle.Components;

/// <summary>The owner and the kind of an entity.</summary>
public sealed class Comp_Subjection
{
    /// <summary>The player's number in the battle.</summary>
    public int playerID;

    /// <summary>Id of the entity's army. For a building, it is the building's own id.</summary>
    public int armyID;

    /// <summary>Id of the entity's row in the table of its kind, for example in the table of heroes.</summary>
    public int tableID;

    /// <summary>Number of the entity's look; 0 for the usual look.</summary>
    public int skinID;
}
