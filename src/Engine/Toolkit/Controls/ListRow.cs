namespace Vantor.Engine;

/// <summary>A cell of a <see cref="ListView"/> and the row that it shows.</summary>
internal sealed class ListRow(SceneObject cell, SceneObject template)
{
    public readonly SceneObject Cell = cell;
    public readonly SceneObject Template = template;
    public readonly RectTransform RectTransform = (RectTransform)cell.Transform;

    /// <summary>Index of the row. A looping list holds several copies of its rows: of 10 rows, the second copy has the indices 10 to 19.</summary>
    public int Index;

    /// <summary>
    /// Returns the length of the cell: the preferred size of its layout element, or else its actual size. A cell that adapts
    /// to its content is arranged first if it was just filled or has changed its size.
    /// </summary>
    /// <param name="axis">0 for the width, 1 for the height.</param>
    public float Measure(int axis, bool wasJustFilled = false)
    {
        if (Cell.TryGetComponent<LayoutElement>(out var element) && element.Preferred[axis] >= 0)
        {
            return element.Preferred[axis];
        }
        if (RectTransform.Fitter != null && (wasJustFilled || RectTransform.Fitter.ArrangedSize != RectTransform.Size))
        {
            Layout.Rebuild(RectTransform);
        }
        return RectTransform.Size[axis];
    }
}
