using ItemMsg;

namespace Vantor.UI.Compents;

/// <summary>Fills a row or grid of a skin with rewards. A negative <c>ItemId</c> stands for a resource, such as -1 for gold.</summary>
internal static class RewardCells
{
    /// <param name="isTaken">Whether the rewards are greyed out with a check mark, for example because the player has received them.</param>
    /// <param name="clicked">Called when a reward is clicked, instead of showing what it is.</param>
    public static void Show(SceneObject container, IEnumerable<QuestReward> rewards, bool isTaken = false, Action? clicked = null)
    {
        var index = 0;
        foreach (var reward in rewards)
        {
            var cell = index < container.Transform.ChildCount ? container.Transform.Child(index).Owner.GetComponent<GoodsItem>()! : Add(container.Transform);
            cell.InitItem(index, reward.ItemId, reward.Num);
            cell.SetGotFlag(isTaken);
            cell.ClickAction = clicked;
            cell.ShowItem();
            index++;
        }
        for (; index < container.Transform.ChildCount; index++)
        {
            container.Transform.Child(index).Owner.SetActive(false);
        }
    }

    /// <summary>Shows any number of rewards in a grid of fixed size. If there are many, their cells are smaller.</summary>
    public static void ShowAll(SceneObject container, IEnumerable<QuestReward> rewards, bool isTaken = false)
    {
        var shown = rewards.ToList();
        var grid = container.GetComponent<GridLayout>()!;
        grid.Columns = Enumerable.Range(1, Math.Max(1, shown.Count)).MaxBy(GetWidth);
        grid.CellSize = new Vector2(GetWidth(grid.Columns));
        foreach (var cell in container.GetComponentsInChildren<GoodsItem>(includeInactive: true))
        {
            cell.FitTo(grid.CellSize.X);
        }
        Show(container, shown, isTaken); // after the cells have their size, because small cells get larger texts

        float GetWidth(int columns)
        {
            var rows = Math.Max(1, (shown.Count + columns - 1) / columns);
            var room = grid.RectTransform.Size - (grid.Spacing * new Vector2(columns - 1, rows - 1));
            return Math.Min(room.X / columns, room.Y / rows);
        }
    }

    /// <summary>Starts or stops the effect around all rewards, which shows that they can be claimed.</summary>
    /// <param name="hasSparks">True for blue sparks, false for a golden glow.</param>
    public static void SetClaimable(SceneObject container, bool isClaimable, bool hasSparks)
    {
        foreach (var cell in container.GetComponentsInChildren<GoodsItem>(includeInactive: true))
        {
            cell.PlayeSelectedEffect(isClaimable, hasSparks);
        }
    }

    public static IEnumerable<QuestReward> ToRewards(IEnumerable<ArenaRewardInfo> rewards) => rewards.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });

    public static IEnumerable<QuestReward> ToRewards(IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources) =>
    [
        .. items.Select(static item => new QuestReward { ItemId = (int)item.ItemId, Num = (int)item.Count }),
        .. resources.Select(static resource => new QuestReward { ItemId = -resource.ResourceType, Num = (int)Math.Min(resource.Count, int.MaxValue) }),
    ];

    /// <summary>Combines the resources and items of a table. The ids of the resources may be negative or positive.</summary>
    public static IEnumerable<QuestReward> ToRewards(IEnumerable<QuestReward> resources, IEnumerable<QuestReward> items) =>
        resources.Select(static resource => new QuestReward { ItemId = -Math.Abs(resource.ItemId), Num = resource.Num }).Concat(items);

    /// <summary>Combines the items and resources of a notice or a limited-time event.</summary>
    public static IEnumerable<QuestReward> ToRewards(IEnumerable<GmInterface.ITEM_INFO> items, IEnumerable<GmInterface.RESOURCE_INFO> resources) =>
    [
        .. items.Select(static item => new QuestReward { ItemId = (int)item.ItemId, Num = (int)item.Count }),
        .. resources.Select(static resource => new QuestReward { ItemId = -(int)resource.ResType, Num = (int)resource.Count }),
    ];

    private static GoodsItem Add(Transform container)
    {
        var cell = SceneObject.Instantiate(GoodsItem.Template, container).AddComponent<GoodsItem>();
        cell.ExplainOnClick();
        if (container.Owner.TryGetComponent<GridLayout>(out var grid))
        {
            cell.FitTo(grid.CellSize.X);
        }
        return cell;
    }
}
