namespace Vantor.UI.AcquisitionMode;

/// <summary>An item or resource that the player lacks.</summary>
public sealed class AcquisitionMode_ItemInfo
{
    /// <summary>Id of an item, or the negated type of a resource.</summary>
    public int GameItemId;

    /// <summary>How much is needed.</summary>
    public int Count;

    /// <summary>How much the player has.</summary>
    public int Num;
}
