namespace Vantor.Engine;

/// <summary>Places an element: in a row, column or grid beside its siblings, or else at an anchor of its parent.</summary>
internal static class ElementPlacer
{
    public static void Place(SceneObject owner, RectTransform element, SkinNode node, SkinNode? parent)
    {
        var values = node.Values;
        var size = ReadSize(owner, node);
        var anchor = values.Find("anchor");
        node.Width = !float.IsNaN(size.X) || parent == null ? size.X : parent.Width; // for children with scale="fit"
        if (values.Has("scale"))
        {
            // "fit" scales an element with a width of its own to the width of its parent.
            var fits = values.Text("scale") == "fit" && parent != null && !float.IsNaN(parent.Width);
            element.LocalScale = new Vector3(fits ? parent!.Width / size.X : values.Number("scale"));
        }
        // The axis along which the parent lines up its children; -1 if it doesn't. Elements with over="yes", or anchored to a corner or
        // the middle, aren't lined up and take no room from the others.
        var lineAxis = parent == null ? -1 : parent.Kind.Axis;
        if (lineAxis >= 0 && !values.Flag("over") && anchor is null or "fill" or "top" or "bottom" or "left" or "right")
        {
            PlaceInLayout(owner, element, node, size, lineAxis, anchor ?? "");
            return;
        }
        if (lineAxis >= 0)
        {
            owner.AddComponent<LayoutElement>().IgnoresLayout = true;
        }
        var fillsParent = node.Kind.Fills && float.IsNaN(size.X) && float.IsNaN(size.Y);
        PlaceByAnchor(owner, element, node, size, anchor ?? (fillsParent ? "fill" : "center"));
    }

    /// <summary>Returns the size that the skin gives the element, or that of its picture; NaN where the content decides.</summary>
    private static Vector2 ReadSize(SceneObject owner, SkinNode node)
    {
        var size = node.Values.Pair("size", new Vector2(float.NaN));
        size = new Vector2(node.Values.Number("width", size.X), node.Values.Number("height", size.Y));
        if (node.Kind is ImageElement && owner.TryGetComponent<Image>(out var image) &&
            image.Sprite != null && image.Sprite is not ShapeSprite { HasOwnSize: false })
        {
            size = new Vector2(float.IsNaN(size.X) ? image.Sprite.Size.X : size.X, float.IsNaN(size.Y) ? image.Sprite.Size.Y : size.Y);
        }
        return size;
    }

    /// <summary>Places an element in a row, column or grid.</summary>
    private static void PlaceInLayout(SceneObject owner, RectTransform element, SkinNode node, Vector2 size, int axis, string anchor)
    {
        var layout = owner.AddComponent<LayoutElement>();
        var (min, preferred, flexible) = (new Vector2(-1), new Vector2(-1), Vector2.Zero); // -1: the content decides
        for (var i = 0; i < 2; i++)
        {
            if (!float.IsNaN(size[i]))
            {
                (min[i], preferred[i]) = (size[i], size[i]);
            }
            else if (i != axis)
            {
                flexible[i] = 1; // fills the height of a row, or the width of a column
            }
        }
        layout.StandsAtEnd = anchor == (axis == 0 ? "right" : "bottom");
        var weight = node.Values.Number("weight", anchor == "fill" ? 1 : 0);
        if (weight > 0)
        {
            (min[axis], preferred[axis], flexible[axis]) = (Math.Max(min[axis], 0), Math.Max(preferred[axis], 0), weight);
        }
        (layout.Min, layout.Preferred, layout.Flexible) = (min, preferred, flexible);
        element.SizeDelta = new Vector2(Math.Max(preferred.X, 0), Math.Max(preferred.Y, 0));
    }

    private static void PlaceByAnchor(SceneObject owner, RectTransform element, SkinNode node, Vector2 size, string anchor)
    {
        var margin = node.Values.Numbers("margin");
        switch (anchor)
        {
            case "fill":
                var (left, top, right, bottom) = node.Values.Sides("margin", margin);
                element.Stretch(left, bottom, right, top);
                return;
            case "top" or "bottom" or "left" or "right":
                StretchAlongEdge(owner, element, node, size, anchor, margin);
                return;
        }
        var (x, y) = FindAnchorPoint(anchor) ??
            throw node.Values.Wrong("anchor", "fill, an edge (top), a corner (top-right), the middle of an edge (top-center) or center");
        element.AnchorMin = element.AnchorMax = element.Pivot = new Vector2(x, y);
        var distance = node.Values.Pair("margin");
        // The margin leads away from the edges; from the middle, it leads to the right and down.
        element.AnchoredPosition = new Vector2(x == 1 ? -distance.X : distance.X, y == 0 ? distance.Y : -distance.Y);
        element.SizeDelta = new Vector2(float.IsNaN(size.X) ? 0 : size.X, float.IsNaN(size.Y) ? 0 : size.Y);
        FitToContent(owner, float.IsNaN(size.X), float.IsNaN(size.Y));
    }

    private static void StretchAlongEdge(SceneObject owner, RectTransform element, SkinNode node, Vector2 size, string edge, float[] margin)
    {
        var (left, top, right, bottom) = node.Values.Sides("margin", margin);
        element.Stretch(left, bottom, right, top);
        var axis = edge is "left" or "right" ? 0 : 1;
        var edgePosition = edge is "right" or "top" ? 1 : 0; // along the axis, as a fraction of the parent
        var (anchorMin, anchorMax, pivot) = (element.AnchorMin, element.AnchorMax, element.Pivot);
        var (position, delta) = (element.AnchoredPosition, element.SizeDelta);
        anchorMin[axis] = anchorMax[axis] = pivot[axis] = edgePosition;
        position[axis] = edge switch { "left" => left, "right" => -right, "top" => -top, _ => bottom };
        delta[axis] = float.IsNaN(size[axis]) ? 0 : size[axis];
        (element.AnchorMin, element.AnchorMax, element.Pivot) = (anchorMin, anchorMax, pivot);
        (element.AnchoredPosition, element.SizeDelta) = (position, delta);
        FitToContent(owner, axis == 0 && float.IsNaN(size.X), axis == 1 && float.IsNaN(size.Y));
    }

    private static void FitToContent(SceneObject owner, bool width, bool height)
    {
        if (width || height)
        {
            var fitter = owner.AddComponent<SizeFitter>();
            fitter.Width = width ? FitMode.Preferred : FitMode.Unconstrained;
            fitter.Height = height ? FitMode.Preferred : FitMode.Unconstrained;
        }
    }

    /// <summary>Returns a point of the parent as fractions of its size from the lower left; null if the name is unknown.</summary>
    private static (float X, float Y)? FindAnchorPoint(string anchor) => anchor switch
    {
        "center" => (0.5f, 0.5f),
        "top-left" => (0, 1),
        "top-center" => (0.5f, 1),
        "top-right" => (1, 1),
        "center-left" => (0, 0.5f),
        "center-right" => (1, 0.5f),
        "bottom-left" => (0, 0),
        "bottom-center" => (0.5f, 0),
        "bottom-right" => (1, 0),
        _ => null,
    };
}
