namespace Vantor.UI.AcquisitionMode;

/// <summary>An item or resource that the player lacks.</summary>
public sealed class AcquisitionMode_ItemInfo
{
    /// <summary>Id of an item. A negative id stands for a resource, such as -1 for gold.</summary>
    public int GameItemId;

    /// <summary>How much is needed.</summary>
    public int Count;

    /// <summary>How much the player has.</summary>
    public int Num;
}
