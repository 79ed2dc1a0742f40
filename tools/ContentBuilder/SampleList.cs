using System.Numerics;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Imitates the game's recycling list: lays out the sample cells of a list like the game does.</summary>
public sealed class SampleList : Component
{
    public string constraint = "FixedColumnCount";
    public int constraintCount = 1;
    public Vector2 spacing;
    public Vector2 cellSize;
    public bool isCentred;

    /// <summary>Whether cells are stretched to their lane instead of being scaled. Read once, since placing them changes their anchors.</summary>
    private bool? _stretches;

    /// <summary>Places the cells once the size of the view is known, because they are scaled to fit into its lanes.</summary>
    protected override void LateFrame()
    {
        var content = (RectTransform)Transform;
        var view = ((RectTransform)content.Parent!.Parent!).Size;
        if (content.ChildCount == 0 || view.X <= 0 || view.Y <= 0)
        {
            return;
        }
        var across = constraint is "FixedRowCount" or "FixedHeight";
        var (lane, way) = across ? (1, 0) : (0, 1);
        var first = (RectTransform)content.Child(0);
        _stretches ??= first.AnchorMin[lane] != first.AnchorMax[lane];
        var cell = first.Size;
        var pitch = cellSize + (2 * spacing);
        var scale = 1f;
        if (cellSize.X <= 0)
        {
            pitch[lane] = view[lane] / constraintCount;
            scale = _stretches.Value ? 1 : (pitch[lane] - (2 * spacing[lane])) / cell[lane];
            pitch[way] = (cell[way] * scale) + (2 * spacing[way]);
        }
        var size = view;
        size[way] = pitch[way] * ((content.ChildCount + constraintCount - 1) / constraintCount);
        var top = isCentred ? Math.Max(0, (view.Y - size.Y) / 2) : 0;
        for (var i = 0; i < content.ChildCount; i++)
        {
            var element = (RectTransform)content.Child(i);
            var step = new Vector2();
            (step[lane], step[way]) = (i % constraintCount, i / constraintCount);
            element.AnchorMin = element.AnchorMax = element.Pivot = new Vector2(0, 1);
            element.LocalScale = new Vector3(scale);
            if (_stretches.Value)
            {
                element.SetSize(lane, pitch[lane] - (2 * spacing[lane]));
            }
            element.AnchoredPosition = new Vector2(step.X * pitch.X, -(step.Y * pitch.Y) - top);
        }
        size.Y += top;
        content.SizeDelta = size;
    }
}
