namespace Vantor.Data.Game;

/// <summary>What an object of a scene stands for.</summary>
public class GData
{
    public Vantor.Game.GObject? GObj;
    public GDataType Type;
    public int ID;
}
