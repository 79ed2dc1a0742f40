namespace Vantor.Data.Game;

public sealed class GBuilding : GData
{
    public int BuildingID;
    public Vector3 pos;
}
