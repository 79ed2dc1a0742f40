namespace Vantor.Game.Map;

/// <summary>A building on the field of a fight, as it was before its home moved.</summary>
public sealed class SaveDataInfo
{
    public ulong ID;
    public int severID;
    public int buildingID;
    public int size;
    public int noBlock;
    public short posX;
    public short posY;

    /// <summary>Moved in the pass that is under way, so that it isn't taken for what stood there before.</summary>
    public bool isNew;
}
