namespace Vantor.Data.Scheme.Mgr;

/// <summary>How many goods the shops offer at each of their levels.</summary>
public sealed class ShopInfoMgr
{
    public ShopInfoList _ShopInfoList = SchemeTable.Read<ShopInfoList>();

    /// <summary>The level that a locked place of a shop shows, or 0.</summary>
    /// <param name="IndexId">The place, from 1.</param>
    public int GetUnlockLevel(int ShopType, int IndexId) =>
        _ShopInfoList._List.GetValueOrDefault(ShopType)?._List.FirstOrDefault(level => level.Value.Number < IndexId).Key ?? 0;
}
