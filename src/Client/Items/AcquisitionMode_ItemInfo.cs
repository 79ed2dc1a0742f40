namespace Vantor.UI.AcquisitionMode;

/// <summary>Something that the player lacks.</summary>
public sealed class AcquisitionMode_ItemInfo
{
    /// <summary>Below 1 for a resource: its type, negated.</summary>
    public int GameItemId;

    /// <summary>How much is needed.</summary>
    public int Count;

    /// <summary>How much the player has.</summary>
    public int Num;
}
