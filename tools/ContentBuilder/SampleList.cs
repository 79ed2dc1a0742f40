using System.Numerics;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>
/// Replaces the game's scrolling lists, such as <c>InfiniteScrollView2</c>, in previews. A list has one or more lanes: columns if it scrolls down, rows if
/// it scrolls sideways.
/// </summary>
public sealed class SampleList : Component
{
    /// <summary>Name of an <c>InfiniteScrollViewConstraint</c>, which says how the game's list scrolls.</summary>
    public string constraint = "FixedColumnCount";

    /// <summary>Number of lanes.</summary>
    public int constraintCount = 1;

    /// <summary>Half of the space between two cells. There is no space before the first cell.</summary>
    public Vector2 spacing;

    /// <summary>The room for each cell. With 0, the cells fill the width of their column, or the height of their row if the list scrolls sideways.</summary>
    public Vector2 cellSize;

    /// <summary>Whether a list that is too short to scroll is in the middle, not at the beginning.</summary>
    public bool isCentred;

    /// <summary>Whether cells are stretched to their lane instead of being scaled; null before the first cells are placed.</summary>
    private bool? _stretchesCells;

    /// <summary>Places the cells once the size of the view is known, because they are scaled to fit into its lanes.</summary>
    protected override void LateFrame()
    {
        var content = (RectTransform)Transform;
        var view = ((RectTransform)content.Parent!.Parent!).Size;
        if (content.ChildCount == 0 || view.X <= 0 || view.Y <= 0)
        {
            return;
        }
        var isHorizontal = constraint is "FixedRowCount" or "FixedHeight";
        var (laneAxis, scrollAxis) = isHorizontal ? (1, 0) : (0, 1);
        var first = (RectTransform)content.Child(0);
        _stretchesCells ??= first.AnchorMin[laneAxis] != first.AnchorMax[laneAxis]; // read only once, because placing the cells changes their anchors
        var sampleSize = first.Size;
        var cellDistance = cellSize + (2 * spacing); // from the start of a cell to that of the next one
        var scale = 1f;
        if (cellSize.X <= 0)
        {
            // The lanes share the view, and cells are scaled to the width of their lane.
            cellDistance[laneAxis] = view[laneAxis] / constraintCount;
            scale = _stretchesCells.Value ? 1 : (cellDistance[laneAxis] - (2 * spacing[laneAxis])) / sampleSize[laneAxis];
            cellDistance[scrollAxis] = (sampleSize[scrollAxis] * scale) + (2 * spacing[scrollAxis]);
        }
        var size = view;
        size[scrollAxis] = cellDistance[scrollAxis] * ((content.ChildCount + constraintCount - 1) / constraintCount);
        var start = new Vector2();
        start[scrollAxis] = isCentred ? Math.Max(0, (view[scrollAxis] - size[scrollAxis]) / 2) : 0;
        for (var i = 0; i < content.ChildCount; i++)
        {
            var element = (RectTransform)content.Child(i);
            var gridPosition = new Vector2();
            (gridPosition[laneAxis], gridPosition[scrollAxis]) = (i % constraintCount, i / constraintCount);
            element.AnchorMin = element.AnchorMax = element.Pivot = new Vector2(0, 1);
            element.LocalScale = new Vector3(scale);
            if (_stretchesCells.Value)
            {
                element.SetSize(laneAxis, cellDistance[laneAxis] - (2 * spacing[laneAxis]));
            }
            element.AnchoredPosition = (start + (gridPosition * cellDistance)) * new Vector2(1, -1);
        }
        content.SizeDelta = size + start;
    }
}
