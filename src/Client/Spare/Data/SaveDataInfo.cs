namespace Vantor.Game.Map;

/// <summary>A building on a battlefield, saved so that it can be put down again when its island moves.</summary>
public sealed class SaveDataInfo
{
    public ulong ID;
    public int severID;
    public int buildingID;
    public int size;
    public int noBlock;
    public short posX;
    public short posY;

    /// <summary>Whether the building was already moved in the current pass. It then stood at another position before the pass.</summary>
    public bool isNew;
}
