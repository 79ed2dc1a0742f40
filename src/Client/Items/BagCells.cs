using ItemMsg;

namespace Vantor.UI.Item;

/// <summary>Arranges the player's items in the cells of the bag, for each tab. An item with a large count fills several cells.</summary>
internal static class BagCells
{
    /// <summary>Number of the tab with all items. Each other tab shows the items whose TypeId is the tab's number.</summary>
    public const int All = 0;

    private const int _lastTab = 4;

    /// <summary>Returns the cells of each tab, by the tab's number.</summary>
    public static List<SortItem>[] Arrange(IEnumerable<ITEM_INFO> stacks)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var cells = new List<SortItem>();
        foreach (var stack in stacks)
        {
            if (items.GetItemInfo((int)stack.ItemId) is not { } info)
            {
                Log.Error($"获取配置表背包数据失败. {stack.ItemId}"); // "The item isn't in the design table."
                continue;
            }
            if (info is { ShowFlag: 1, TypeId: >= 1 and <= _lastTab })
            {
                cells.AddRange(SplitStack(stack, info.StackNum).Select(data => new SortItem(info, data)));
            }
        }
        var sorted = cells.OrderByDescending(static cell => cell.aItemInfo.SortList).ThenBy(static cell => cell.aItemInfo.Id)
            .ThenBy(static cell => cell.aItemData.Count).ToList();
        return [.. Enumerable.Range(All, _lastTab + 1).Select(tab => sorted.Where(cell => tab == All || cell.aItemInfo.TypeId == tab).ToList())];
    }

    private static IEnumerable<ITEM_INFO> SplitStack(ITEM_INFO stack, int maxPerCell)
    {
        if (maxPerCell < 1 || stack.Count <= maxPerCell)
        {
            yield return stack;
            yield break;
        }
        for (var remaining = stack.Count; remaining > 0; remaining -= Math.Min(remaining, (uint)maxPerCell))
        {
            yield return new ITEM_INFO { ItemId = stack.ItemId, Count = Math.Min(remaining, (uint)maxPerCell) };
        }
    }
}
