namespace Vantor.UI.Build;

/// <summary>Creates the cells of short lists: one for each entry, without reusing them.</summary>
internal static class Cells
{
    /// <summary>Adds a cell to a list. Returns the cell's controls.</summary>
    public static ControlIndex Add(SceneObject parent, AssetInfo cell) =>
        SceneObject.Instantiate(cell.LoadTemplate(), parent.Transform).Controls();
}
