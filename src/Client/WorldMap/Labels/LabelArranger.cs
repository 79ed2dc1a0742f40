using System.Runtime.InteropServices;

namespace Vantor.Game.WorldMap;

/// <summary>Keeps the names of units readable where islands are close together.</summary>
internal sealed class LabelArranger
{
    private static readonly Comparison<(Rect Area, Rect Buildings, HUD_3D_Base Label)> _fromTopToBottom = static (one, other) =>
    {
        var order = other.Area.Y.CompareTo(one.Area.Y);
        return order != 0 ? order : one.Label.unitId.CompareTo(other.Label.unitId); // names at the same height always keep their order
    };

    private readonly List<HUD_3D_Base> _labels = [];

    /// <summary>The visible labels with their areas, and the areas of the buildings on their islands, in screen points.</summary>
    private readonly List<(Rect Area, Rect Buildings, HUD_3D_Base Label)> _visibleLabels = [];

    /// <summary>The current areas of <see cref="InterfaceTexts"/>, in screen points.</summary>
    private readonly List<Rect> _interfaceTextAreas = [];

    public void Add(HUD_3D_Base label) => _labels.Add(label);

    public void Remove(HUD_3D_Base label) => _labels.Remove(label);

    /// <summary>Area of the unit's name in the open menu, in screen points; null for none.</summary>
    public Rect? MenuNameArea { get; set; }

    /// <summary>
    /// Area of the open menu's buttons, in screen points; null for none. Names there are hidden, since they would look like another button.
    /// </summary>
    public Rect? MenuButtonsArea { get; set; }

    /// <summary>Texts of the interface that have no background. Names of units that overlap them are hidden.</summary>
    public HashSet<RectTransform> InterfaceTexts { get; } = [];

    /// <summary>Returns the area of a part of the interface, in screen points.</summary>
    public static Rect AreaOf(RectTransform part)
    {
        var (low, high) = (part.ToScreen(part.Rect.Min), part.ToScreen(part.Rect.Max));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Places the names of all visible units. To be called every frame.</summary>
    public void Arrange(Camera camera)
    {
        _visibleLabels.Clear();
        foreach (var label in _labels)
        {
            if (label.IsActive && label.FindOnScreen(camera) is { } area)
            {
                _visibleLabels.Add((area, label.FindBuildingsOnScreen(camera), label));
            }
        }
        _visibleLabels.Sort(_fromTopToBottom);
        _interfaceTextAreas.Clear();
        foreach (var text in InterfaceTexts)
        {
            if (text.Owner.ActiveInHierarchy)
            {
                _interfaceTextAreas.Add(AreaOf(text));
            }
        }
        var visible = CollectionsMarshal.AsSpan(_visibleLabels);
        for (var i = 0; i < visible.Length; i++)
        {
            ref var area = ref visible[i].Area;
            var usualY = area.Y;
            // First, the name moves up if it covers buildings. Then it moves down if it overlaps the menu's name or a higher name.
            area = area with { Y = FindYAboveBuildings(area, visible[(i + 1)..]) };
            if (MenuNameArea is { } taken && area.Overlaps(taken))
            {
                area = area with { Y = taken.Y - area.Height };
            }
            for (var above = 0; above < i; above++)
            {
                if (area.Overlaps(visible[above].Area))
                {
                    area = area with { Y = visible[above].Area.Y - area.Height };
                }
            }
            visible[i].Label.MoveDown(camera, usualY - area.Y);
            visible[i].Label.IsCovered = OverlapsInterfaceText(area) || (MenuButtonsArea is { } menu && area.Overlaps(menu));
        }
    }

    private bool OverlapsInterfaceText(Rect area)
    {
        foreach (var textArea in _interfaceTextAreas)
        {
            if (area.Overlaps(textArea))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Returns the y coordinate at which a name doesn't cover the buildings of the islands below it. A name moves
    /// up by at most its own height, so that it stays on its island.
    /// </summary>
    private static float FindYAboveBuildings(Rect area, ReadOnlySpan<(Rect Area, Rect Buildings, HUD_3D_Base Label)> below)
    {
        var freeY = area.Y;
        foreach (var (_, buildings, _) in below)
        {
            if (area.Overlaps(buildings))
            {
                freeY = MathF.Max(freeY, buildings.Max.Y);
            }
        }
        return MathF.Min(freeY, area.Y + area.Height);
    }
}
