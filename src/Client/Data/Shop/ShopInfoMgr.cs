namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the player levels at which the slots of the shops open.</summary>
public sealed class ShopInfoMgr
{
    public ShopInfoList _ShopInfoList = SchemeTable.Read<ShopInfoList>();

    /// <summary>Returns the player level at which a slot opens; 0 if the table has none.</summary>
    /// <param name="IndexId">Number of the slot, from 1.</param>
    // A level's Number says how many slots are open before this level: if level 15 has Number 6, it opens slot 7. The table begins with the highest
    // level, so the first level that fits is the right one.
    public int GetUnlockLevel(int ShopType, int IndexId) =>
        _ShopInfoList._List.GetValueOrDefault(ShopType)?._List.FirstOrDefault(level => level.Value.Number < IndexId).Key ?? 0;
}
