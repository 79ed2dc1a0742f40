namespace Vantor.Sys.Hero;

/// <summary>A hero or a soldier of the player.</summary>
public class HeroData
{
    public int HeroId;

    /// <summary>The building where he stands, by the server's number; 0 for none.</summary>
    public int BaseId;

    public ushort Star;

    public ushort Level;
}
