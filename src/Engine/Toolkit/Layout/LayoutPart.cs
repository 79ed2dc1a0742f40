namespace Vantor.Engine;

/// <summary>Base class of components that take part in the layout. The element is arranged again when its size has changed.</summary>
public abstract class LayoutPart : Component
{
    /// <summary>The element's size when it was last arranged.</summary>
    internal Vector2 ArrangedSize;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Sets a property. If the value has changed, also marks the layout to be arranged again.</summary>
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

    private protected override void ActiveChanged()
    {
        if (IsActive)
        {
            ArrangedSize = new Vector2(float.NaN); // differs from every size, so that the element is arranged
            Layout.Active.Add(this);
        }
        else
        {
            Layout.Active.Remove(this);
        }
        Layout.MarkChanged(RectTransform);
    }
}
