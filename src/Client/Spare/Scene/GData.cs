namespace Vantor.Data.Game;

/// <summary>What an object in a scene represents.</summary>
public class GData
{
    /// <summary>The object's component that refers to this data.</summary>
    public Vantor.Game.GObject? GObj;
    public GDataType Type;

    /// <summary>Id of the building or hero.</summary>
    public int ID;
}
