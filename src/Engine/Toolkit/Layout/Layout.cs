namespace Vantor.Engine;

/// <summary>
/// Arranges interface elements whose size or position depends on their content. All changes are applied together before the frame
/// is drawn: widths first, because the height of a text depends on its width.
/// </summary>
public static class Layout
{
    /// <summary>Maximum number of rounds in <see cref="Run"/>. Nested layouts need a round each if elements without a layout stand between them.</summary>
    private const int _maxRounds = 5;

    /// <summary>The elements whose subtrees will be arranged in the next round.</summary>
    private static readonly List<RectTransform> _changed = [];

    /// <summary>The elements whose subtrees are arranged in the current round.</summary>
    private static readonly List<RectTransform> _currentRoots = [];

    /// <summary>Number of the current pass, which arranges one subtree along one axis. In each pass, an element is measured only once.</summary>
    private static int _pass;
    private static bool _isArranging;

    /// <summary>All active layouts, layout elements and size fitters.</summary>
    internal static List<LayoutPart> Active { get; } = [];

    /// <summary>Arranges a subtree now, for code that reads sizes in the same frame.</summary>
    public static void Rebuild(RectTransform root)
    {
        var wasArranging = _isArranging;
        _isArranging = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                _pass++;
                Arrange(root, axis);
            }
        }
        finally
        {
            _isArranging = wasArranging;
        }
    }

    /// <summary>Arranges everything that has changed.</summary>
    internal static void Run()
    {
        foreach (var canvas in Canvas.Active)
        {
            canvas.Fit();
        }
        for (var round = 0; round < _maxRounds; round++)
        {
            foreach (var part in Active)
            {
                if (part.ArrangedSize != part.RectTransform.Size)
                {
                    MarkChanged(part.RectTransform);
                }
            }
            if (_changed.Count == 0)
            {
                return;
            }
            _currentRoots.AddRange(_changed);
            _changed.Clear();
            foreach (var root in _currentRoots)
            {
                if (root != null && root.Owner.ActiveInHierarchy)
                {
                    Rebuild(root);
                }
            }
            _currentRoots.Clear();
        }
    }

    internal static void Reset()
    {
        _changed.Clear();
        Active.Clear();
    }

    /// <summary>Marks the layouts around an element to be arranged again, after a change that affects them.</summary>
    internal static void MarkChanged(RectTransform element)
    {
        if (_isArranging)
        {
            return;
        }
        var outermost = (object?)element.Group != null || (object?)element.Fitter != null ? element : null;
        for (var ancestor = element.Parent as RectTransform; (object?)ancestor != null && (object?)ancestor.Group != null; ancestor = ancestor.Parent as RectTransform)
        {
            outermost = ancestor;
        }
        if ((object?)outermost != null && !_changed.Contains(outermost))
        {
            _changed.Add(outermost);
        }
    }

    internal static bool IsIgnored(RectTransform element) =>
        element.Owner.TryGetComponent<LayoutElement>(out var layoutElement) && layoutElement.IgnoresLayout;

    /// <summary>Whether the element has a layout element or size fitter that asks for a size along an axis.</summary>
    internal static bool AsksForSize(RectTransform element, int axis)
    {
        foreach (var component in element.Owner.ComponentSpan)
        {
            var asksForSize = component switch
            {
                LayoutElement layoutElement => layoutElement.Min[axis] >= 0 || layoutElement.Preferred[axis] >= 0 || layoutElement.Flexible[axis] > 0,
                SizeFitter fitter => fitter.ModeOn(axis) != FitMode.Unconstrained,
                _ => false,
            };
            if (asksForSize)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Returns the sizes that an element asks for, taken from its layout element, else from its layout group, else from its graphic.</summary>
    internal static LayoutSizes Measure(RectTransform element, int axis)
    {
        ref var asked = ref axis == 0 ? ref element.AskedWidth : ref element.AskedHeight;
        if (asked.Pass != _pass)
        {
            asked = (MeasureAnew(element, axis), _pass);
        }
        return asked.Sizes;
    }

    private static LayoutSizes MeasureAnew(RectTransform element, int axis)
    {
        var owner = element.Owner;
        var (min, preferred, flexible) = (0f, 0f, 0f);
        if (owner.TryGetComponent<LayoutGroup>(out var group) && group.Enabled)
        {
            (min, preferred, flexible) = group.Measure(axis);
        }
        else if (owner.TryGetComponent<Graphic>(out var graphic) && graphic.Enabled)
        {
            preferred = graphic.PreferredSize[axis];
        }
        if (owner.TryGetComponent<LayoutElement>(out var layoutElement) && layoutElement.Enabled)
        {
            min = layoutElement.Min[axis] >= 0 ? layoutElement.Min[axis] : min;
            preferred = layoutElement.Preferred[axis] >= 0 ? layoutElement.Preferred[axis] : preferred;
            flexible = layoutElement.Flexible[axis] >= 0 ? layoutElement.Flexible[axis] : flexible;
        }
        return new LayoutSizes(min, Math.Max(min, preferred), flexible);
    }

    private static void Arrange(RectTransform element, int axis)
    {
        foreach (var component in element.Owner.ComponentSpan)
        {
            if (component is SizeFitter { Enabled: true } fitter && fitter.ModeOn(axis) is not FitMode.Unconstrained and var mode)
            {
                var asked = Measure(element, axis);
                element.SetSize(axis, mode == FitMode.Min ? asked.Min : asked.Preferred);
            }
        }
        foreach (var component in element.Owner.ComponentSpan)
        {
            if (component is LayoutPart { Enabled: true } part)
            {
                if (part is LayoutGroup group)
                {
                    group.Arrange(axis);
                }
                part.ArrangedSize = element.Size;
            }
        }
        for (var i = 0; i < element.ChildCount; i++)
        {
            if (element.Child(i) is RectTransform child && child.Owner.ActiveSelf)
            {
                Arrange(child, axis);
            }
        }
    }
}
