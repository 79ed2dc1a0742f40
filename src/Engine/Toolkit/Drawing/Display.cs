namespace Vantor.Engine;

/// <summary>Lists everything that the interface shows, in drawing order.</summary>
internal static class Display
{
    private static readonly List<DisplayEntry> _entries = [];
    /// <summary>The masks, opacities and disabled controls. Each changes how its whole subtree is drawn, and can keep touches from it.</summary>
    private static readonly List<DisplayScope> _scopes = [];
    private static readonly List<Canvas> _roots = [];
    private static bool _hasChanged = true;
    /// <summary>Whether the entries were already added in drawing order, so that they needn't be sorted.</summary>
    private static bool _isInOrder;
    /// <summary>
    /// The cached picture that contains the element that is being listed, or null. The picture's elements are listed, too, to notice their changes and
    /// touches.
    /// </summary>
    private static CachedPictureItem? _containingPicture;

    public static List<DisplayEntry> Entries => _entries;

    /// <summary>Increases whenever the entries are rebuilt.</summary>
    public static int Version { get; private set; }

    /// <summary>Marks the entries to be rebuilt, after elements were added, removed or reordered.</summary>
    public static void MarkChanged() => _hasChanged = true;

    public static void Reset()
    {
        _entries.Clear();
        _scopes.Clear();
        _roots.Clear();
        _hasChanged = true;
    }

    /// <summary>Rebuilds the entries if something has changed.</summary>
    public static void Arrange()
    {
        while (_hasChanged)
        {
            _hasChanged = false;
            Build();
        }
    }

    /// <summary>Rebuilds the entries if something has changed. Then updates the position and the <see cref="DisplayItem.Version"/> of each item.</summary>
    public static void Refresh()
    {
        Arrange();
        foreach (var scope in _scopes)
        {
            scope.Refresh();
        }
        foreach (var entry in _entries)
        {
            entry.Item?.Refresh();
        }
    }

    private static void Build()
    {
        Version++;
        _entries.Clear();
        _scopes.Clear();
        _roots.Clear();
        _isInOrder = true;
        foreach (var canvas in Canvas.Active)
        {
            if (canvas.IsRoot)
            {
                _roots.Add(canvas);
            }
        }
        foreach (var root in _roots)
        {
            Visit(root.Transform, root, root.SortingOrder, scope: null);
        }
        if (!_isInOrder)
        {
            _entries.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
        }
    }

    /// <summary>Lists everything that an object and its descendants show.</summary>
    private static void Visit(Transform transform, Canvas root, int order, DisplayScope? scope)
    {
        var owner = transform.Owner;
        if (!owner.ActiveInHierarchy)
        {
            return;
        }
        Graphic? graphic = null;
        ShapeMask? shapeMask = null;
        DisplayScope? rectMask = null;
        CachedPictureItem? ownPicture = null;
        foreach (var component in owner.ComponentSpan)
        {
            if (!component.Enabled)
            {
                continue;
            }
            switch (component)
            {
                case CachedPicture { CanBeCached: true } found when _containingPicture == null:
                    ownPicture = (CachedPictureItem)found.Item;
                    break;
                case CachedPicture:
                    break; // has no effect inside another cached picture, or if its subtree can't be cached
                case Graphic found:
                    graphic = found;
                    break;
                case Control { Interactable: false } control:
                    scope = AddScope(control.Scope, scope, root);
                    break;
                case CanvasGroup group:
                    scope = AddScope(group.Scope, scope, root);
                    break;
                case Canvas { OverrideSorting: true } canvas when !ReferenceEquals(canvas, root):
                    order = canvas.SortingOrder;
                    DisableCachedPicture();
                    break;
                case RectMask mask:
                    rectMask = mask.Scope;
                    break;
                case ShapeMask mask:
                    shapeMask = mask;
                    break;
                case Renderer renderer:
                    renderer.LastDisplayVersion = Version; // marks the renderer as a part of the interface, so that it isn't drawn with the world
                    DisableCachedPicture();
                    Add(new DisplayEntry(Item: null, renderer, root, Math.Max(order, renderer.SortingOrder), _entries.Count));
                    break;
            }
        }
        if (ownPicture != null)
        {
            ownPicture.SetContext(scope, root, isShapeOnly: false, containingPicture: null);
            ownPicture.Clear();
            _containingPicture = ownPicture;
            scope = null; // the scope is applied to the whole picture, not to the elements in it
        }
        if ((object?)graphic != null) // the cast skips the check for destroyed objects, which would take time here
        {
            var isShapeOnly = (object?)shapeMask != null && !shapeMask.ShowsGraphic; // gives the mask its shape, but isn't drawn
            graphic.Item.SetContext(scope, root, isShapeOnly, _containingPicture);
            if (!isShapeOnly)
            {
                _containingPicture?.Add(graphic.Item);
            }
            Add(new DisplayEntry(graphic.Item, Renderer: null, root, order, _entries.Count));
        }
        // From here on, the scope is that of the children. Masks don't affect the graphic on their own object.
        if (rectMask != null)
        {
            scope = AddScope(rectMask, scope, root);
        }
        if ((object?)shapeMask != null)
        {
            (shapeMask.Scope.Shape, shapeMask.Scope.IsHole) = ((object?)graphic == null ? null : graphic.Item, shapeMask.CutsHole);
            scope = AddScope(shapeMask.Scope, scope, root);
        }
        for (var i = 0; i < transform.ChildCount; i++)
        {
            Visit(transform.Child(i), root, order, scope);
        }
        if (ownPicture != null) // comes after its elements, because it checks whether they have changed
        {
            Add(new DisplayEntry(ownPicture, Renderer: null, root, order, _entries.Count));
            _containingPicture = null;
        }
    }

    /// <summary>Turns off the <see cref="CachedPicture"/> around a component that can't be part of it.</summary>
    private static void DisableCachedPicture()
    {
        if (_containingPicture != null)
        {
            ((CachedPicture)_containingPicture.Graphic).CanBeCached = false;
            _hasChanged = true;
        }
    }

    private static DisplayScope AddScope(DisplayScope scope, DisplayScope? parent, Canvas root)
    {
        scope.SetContext(parent, root, _containingPicture);
        _scopes.Add(scope);
        return scope;
    }

    private static void Add(DisplayEntry entry)
    {
        _isInOrder &= _entries.Count == 0 || _entries[^1].Order <= entry.Order;
        _entries.Add(entry);
    }
}
