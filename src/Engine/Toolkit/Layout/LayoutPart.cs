namespace Vantor.Engine;

/// <summary>A component that sets sizes or places, and so must hear when its own size has changed.</summary>
public abstract class LayoutPart : Component
{
    /// <summary>The element's size when it was last arranged.</summary>
    internal Vector2 ArrangedSize;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>A property has changed.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            if (IsActive)
            {
                Layout.MarkChanged(RectTransform);
            }
        }
    }

    private protected override void ActivityChanged()
    {
        if (IsActive)
        {
            ArrangedSize = new Vector2(float.NaN);
            Layout.Active.Add(this);
        }
        else
        {
            Layout.Active.Remove(this);
        }
        Layout.MarkChanged(RectTransform);
    }
}
