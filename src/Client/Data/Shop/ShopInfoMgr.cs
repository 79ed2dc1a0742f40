namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the player levels at which the slots of the shops open.</summary>
public sealed class ShopInfoMgr
{
    public ShopInfoList _ShopInfoList = SchemeTable.Read<ShopInfoList>();

    /// <summary>Returns the player level at which a slot opens; 0 if the table has none.</summary>
    /// <param name="IndexId">Number of the slot, from 1.</param>
    // The table begins with the highest level.
    public int GetUnlockLevel(int ShopType, int IndexId) =>
        _ShopInfoList._List.GetValueOrDefault(ShopType)?._List.FirstOrDefault(level => level.Value.Number < IndexId).Key ?? 0;
}
