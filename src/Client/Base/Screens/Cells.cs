namespace Vantor.UI.Build;

/// <summary>Short lists without recycling: a cell an entry.</summary>
internal static class Cells
{
    public static ControlIndex Add(SceneObject place, AssetInfo cell) =>
        SceneObject.Instantiate(cell.LoadTemplate(), place.Transform).Controls();
}
