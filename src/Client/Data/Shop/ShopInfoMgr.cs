namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of how many goods each shop offers at each of its levels.</summary>
public sealed class ShopInfoMgr
{
    public ShopInfoList _ShopInfoList = SchemeTable.Read<ShopInfoList>();

    /// <summary>Returns the shop level that is shown on a locked slot: the first one with too few goods to fill the slot. Returns 0 if there is none.</summary>
    /// <param name="IndexId">Number of the slot, from 1.</param>
    public int GetUnlockLevel(int ShopType, int IndexId) =>
        _ShopInfoList._List.GetValueOrDefault(ShopType)?._List.FirstOrDefault(level => level.Value.Number < IndexId).Key ?? 0;
}
