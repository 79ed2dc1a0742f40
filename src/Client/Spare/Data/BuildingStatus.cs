namespace Vantor.Sys.Building.Data;

/// <summary>What the builders do with a building.</summary>
public enum BuildingStatus
{
    None = 0,

    /// <summary>Being built for the first time.</summary>
    Building = 1,

    /// <summary>Being upgraded to the next level.</summary>
    Updateing = 2,
}
