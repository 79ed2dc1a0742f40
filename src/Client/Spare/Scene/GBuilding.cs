namespace Vantor.Data.Game;

/// <summary>Marks an object in a scene as a building.</summary>
public sealed class GBuilding : GData
{
    public int BuildingID;
    public Vector3 pos;
}
