namespace Vantor.Engine;

/// <summary>A cell of a <see cref="ListView"/>, which shows one row.</summary>
internal sealed class ListCell(SceneObject cell, SceneObject template)
{
    public readonly SceneObject Object = cell;
    public readonly SceneObject Template = template;
    public readonly RectTransform RectTransform = (RectTransform)cell.Transform;

    /// <summary>Index of the row that the cell shows. In a looping list of 10 rows, index 10 is the first row again.</summary>
    public int Index;

    /// <summary>
    /// Returns the length of the cell: the preferred size of its layout element, or else its actual size. A cell that adapts to its content is arranged
    /// first if necessary.
    /// </summary>
    /// <param name="axis">0 for the width, 1 for the height.</param>
    public float Measure(int axis, bool wasJustFilled = false)
    {
        if (Object.TryGetComponent<LayoutElement>(out var element) && element.Preferred[axis] >= 0)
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
