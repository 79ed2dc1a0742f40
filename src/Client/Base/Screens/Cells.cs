namespace Vantor.UI.Build;

/// <summary>Creates the cells of short lists: one for each entry, without reusing them.</summary>
internal static class Cells
{
    public static ControlIndex Add(SceneObject place, AssetInfo cell) =>
        SceneObject.Instantiate(cell.LoadTemplate(), place.Transform).Controls();
}
