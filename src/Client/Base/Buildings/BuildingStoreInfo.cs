namespace Vantor.Sys.Building;

/// <summary>What waits in a building that produces.</summary>
public sealed class BuildingStoreInfo
{
    public ResourceType ResType;

    /// <summary>An estimate; the server knows it exactly.</summary>
    public float CurValue;

    /// <summary>0 while the building isn't known yet.</summary>
    public uint MaxValue;

    /// <summary>A second.</summary>
    public float Speed;

    public int SpeedHour;
}
