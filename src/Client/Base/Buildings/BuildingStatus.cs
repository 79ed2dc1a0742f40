namespace Vantor.Sys.Building.Data;

public enum BuildingStatus
{
    None = 0,

    /// <summary>Being built for the first time.</summary>
    Building = 1,

    /// <summary>Being upgraded to the next level.</summary>
    Updateing = 2,
}
