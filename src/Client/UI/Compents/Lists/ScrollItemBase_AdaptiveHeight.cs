namespace Vantor.UI.Compents;

/// <summary>Base class of rows in the chat and the list of friends, which differ in height.</summary>
public abstract partial class ScrollItemBase_AdaptiveHeight : Component
{
    protected int _dataIndex { get; private set; } = -1;

    private LayoutElement Element => Owner.GetOrAddComponent<LayoutElement>();

    /// <summary>Sets which row this is, and its height: that of the content and some free space.</summary>
    public void SetItemHeight(int dataIndex, float space, float height)
    {
        _dataIndex = dataIndex;
        Owner.Name = $"Item {dataIndex}";
        Element.Preferred = Element.Preferred with { Y = space + height };
    }

    /// <summary>Shows a text in lines of at most this width. Resizes the label to fit the text, and returns its size.</summary>
    public static Vector2 GetTextSize(string text, Label? component, float maxWidth, float minWidth)
    {
        if (component == null)
        {
            return default;
        }
        component.Text = text;
        var width = Math.Clamp(component.PreferredSize.X, minWidth, maxWidth);
        return component.RectTransform.SizeDelta = new Vector2(width, component.GetHeightForWidth(width));
    }
}
