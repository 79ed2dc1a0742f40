using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Building.Data;

/// <summary>A building that stands.</summary>
public class BuildingData
{
    /// <summary>The building's own id, given by the server.</summary>
    public int IndexId;

    /// <summary>Its row in the building table.</summary>
    public int BuildingId;

    public short Level;
    public short Status;
    public ushort PosX;
    public ushort PosY;
    public int Duration;
    public BuildingInfo? aInfo;

    /// <summary>Seconds until it is built or upgraded; 0 when nothing is being done.</summary>
    public float EndTime { get; set; }
}
