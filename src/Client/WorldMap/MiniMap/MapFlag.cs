namespace Vantor.UI.World;

/// <summary>A flag on a mini-map that marks a place with an icon and, below it, a name.</summary>
public abstract class MapFlag : SkinPart
{
    /// <summary>Size of the flag, including its name if that is visible.</summary>
    public Vector2 Size
    {
        get
        {
            const float icon = 46;
            const float name = 26;
            const float padding = 16; // around the name
            var isNamed = Controls.Get("TextBg").ActiveSelf;
            return new Vector2(isNamed ? MathF.Max(icon, Controls.Get<Label>("Text").PreferredSize.X + padding) : icon, icon + (isNamed ? name : 0));
        }
    }

    /// <summary>Adds the areas that the flag's icon and name cover on the page to a list.</summary>
    /// <param name="position">The flag's position on the page: the lower end of the icon.</param>
    public void AddAreas(List<Rect> areas, Vector2 position)
    {
        const float icon = 44;
        const float nameHeight = 22;
        areas.Add(new Rect(position.X - (icon / 2), position.Y, icon, icon));
        if (Controls.Get("TextBg").ActiveSelf)
        {
            areas.Add(new Rect(position.X - (Size.X / 2), position.Y - nameHeight, Size.X, nameHeight));
        }
    }
}
