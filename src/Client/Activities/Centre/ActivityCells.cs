namespace Vantor.UI.Activity;

/// <summary>Cells of an event that stand in a grid of its skin.</summary>
internal static class ActivityCells
{
    /// <summary>One cell a row; there may be others every day.</summary>
    /// <param name="name">The cells are called so, with a number.</param>
    public static void Fill<T, TRow>(SceneObject place, string name, AssetInfo skin, List<TRow> rows, Action<T, TRow> show) where T : Component, new()
    {
        for (var i = 0; i < Math.Max(rows.Count, place.Transform.ChildCount); i++)
        {
            if (i == place.Transform.ChildCount)
            {
                ResourcesManager.Instance.Instantiate(skin, place.Transform, false)!.Name = $"{name}{i + 1}";
            }
            var cell = place.Transform.Child(i).Owner;
            cell.SetActive(i < rows.Count);
            if (i < rows.Count)
            {
                show(cell.GetOrAddComponent<T>(), rows[i]);
            }
        }
    }
}
