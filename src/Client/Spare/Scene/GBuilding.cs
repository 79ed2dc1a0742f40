namespace Vantor.Data.Game;

/// <summary>Marks an object in a scene as a building.</summary>
public sealed class GBuilding : GData
{
    /// <summary>The kind of building.</summary>
    public int BuildingID;

    /// <summary>The building's position in the scene.</summary>
    public Vector3 pos;
}
