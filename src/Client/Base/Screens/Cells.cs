namespace Vantor.UI.Build;

/// <summary>Short lists without recycling: a cell an entry.</summary>
internal static class Cells
{
    /// <summary>Removes what stands there; the same object, for what comes next.</summary>
    public static SceneObject Empty(SceneObject place)
    {
        for (var i = place.Transform.ChildCount - 1; i >= 0; i--)
        {
            EngineObject.DestroyNow(place.Transform.Child(i).Owner);
        }
        return place;
    }

    public static ControlIndex Add(SceneObject place, AssetInfo cell) =>
        SceneObject.Instantiate(cell.LoadTemplate(), place.Transform).Controls();
}
