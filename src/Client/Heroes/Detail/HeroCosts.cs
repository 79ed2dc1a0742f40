namespace Vantor.UI.Role;

/// <summary>Shows the cost of a hero's star or rune on its button, which has room for three items or resources.</summary>
internal static class HeroCosts
{
    private const int _lineCount = 3;

    public static void Show(UpgradeButton button, IEnumerable<(int Id, int Count)> items, IEnumerable<(int Type, int Count)> resources)
    {
        var costs = items.Select(static item => (UpdateButton_ItemType.Item, item.Id, item.Count))
            .Concat(resources.Select(static resource => (UpdateButton_ItemType.Resource, resource.Type, resource.Count))).ToArray();
        for (var i = 0; i < _lineCount; i++)
        {
            var (kind, id, count) = i < costs.Length ? costs[i] : (UpdateButton_ItemType.None, 0, 0);
            button.SetCondtion(i, kind, id, count, ShowNum: kind == UpdateButton_ItemType.Item); // for items, also shows how many the player has
        }
    }
}
