namespace Vantor.UI.Compents;

/// <summary>Fills a row, a column or a grid of a skin with cells. Existing cells are reused.</summary>
internal static class CellRow
{
    /// <summary>Shows one cell for each item, and hides the others. Without items, hides the whole container.</summary>
    /// <param name="name">Name of the cells, followed by a number from 1. If null, the name of <paramref name="container"/> is used.</param>
    public static void Show<TCell, T>(SceneObject container, AssetInfo skin, IReadOnlyList<T> items, Action<TCell, T> fill, string? name = null) where TCell : Component, new()
    {
        var template = skin.LoadTemplate();
        for (var i = 0; i < Math.Max(items.Count, container.Transform.ChildCount); i++)
        {
            if (i == container.Transform.ChildCount)
            {
                SceneObject.Instantiate(template, container.Transform).Name = $"{name ?? container.Name}{i + 1}";
            }
            var cell = container.Transform.Child(i).Owner;
            cell.SetActive(i < items.Count);
            if (i < items.Count)
            {
                fill(cell.GetOrAddComponent<TCell>(), items[i]);
            }
        }
        container.SetActive(items.Count > 0);
    }
}
