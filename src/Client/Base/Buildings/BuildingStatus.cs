namespace Vantor.Sys.Building.Data;

/// <summary>Whether a building is being built or upgraded.</summary>
public enum BuildingStatus
{
    None = 0,

    /// <summary>Being built for the first time.</summary>
    Building = 1,

    /// <summary>Being upgraded to the next level.</summary>
    Updateing = 2,
}
