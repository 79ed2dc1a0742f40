namespace Vantor.UI.Arena.SkyArena;

/// <summary>Fills a row or a column of a skin with cells. Those that are there already are used again.</summary>
internal static class CellRow
{
    public static void Show<T>(SceneObject place, AssetInfo cell, IReadOnlyList<T> shown, Action<SceneObject, T> fill)
    {
        var template = cell.LoadTemplate();
        for (var i = 0; i < Math.Max(shown.Count, place.Transform.ChildCount); i++)
        {
            var row = i < place.Transform.ChildCount ? place.Transform.Child(i).Owner : SceneObject.Instantiate(template, place.Transform);
            row.SetActive(i < shown.Count);
            if (i < shown.Count)
            {
                row.Name = $"{place.Name}{i + 1}";
                fill(row, shown[i]);
            }
        }
        place.SetActive(shown.Count > 0);
    }
}
