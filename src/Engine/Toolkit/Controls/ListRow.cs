namespace Vantor.Engine;

/// <summary>A cell of a <see cref="ListView"/> and the row that it shows.</summary>
internal sealed class ListRow(SceneObject cell, SceneObject template)
{
    public readonly SceneObject Cell = cell;
    public readonly SceneObject Template = template;
    public readonly RectTransform Place = (RectTransform)cell.Transform;
    public int Index;

    /// <summary>What the layout element prefers, else the size, fitted to its content if the cell does that: anew when it has just been filled.</summary>
    public float Measure(int axis, bool isFilled = false)
    {
        if (Cell.TryGetComponent<LayoutElement>(out var asked) && asked.Preferred[axis] >= 0)
        {
            return asked.Preferred[axis];
        }
        if (Place.Fitter != null && (isFilled || Place.Fitter.ArrangedSize != Place.Size))
        {
            Layout.Rebuild(Place);
        }
        return Place.Size[axis];
    }
}
