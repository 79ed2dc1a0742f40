namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the player levels at which the slots of the shops open.</summary>
public sealed class ShopInfoMgr
{
    public ShopInfoList _ShopInfoList = SchemeTable.Read<ShopInfoList>();

    /// <summary>Returns the player level at which a slot opens; 0 if the table has none.</summary>
    /// <param name="IndexId">Number of the slot, from 1.</param>
    // Number is how many slots are open before a level. Example: six slots before level 15, seven before level 20. So level 15 opens slot 7.
    // The table begins with the highest level.
    public int GetUnlockLevel(int ShopType, int IndexId) =>
        _ShopInfoList._List.GetValueOrDefault(ShopType)?._List.FirstOrDefault(level => level.Value.Number < IndexId).Key ?? 0;
}
