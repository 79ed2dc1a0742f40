namespace Vantor.UI.Compents;

/// <summary>The base of chat and friend rows, which are as high as their texts and pictures. The list takes the height from the row's layout element.</summary>
public abstract class ScrollItemBase_AdaptiveHeight : Component
{
    protected int _dataIndex { get; private set; } = -1;

    private LayoutElement Element => Owner.GetOrAddComponent<LayoutElement>();

    public virtual void ScrollCellIndex(int index) => _dataIndex = index;

    public void SetItemHeight(int dataIndex, float space, float height)
    {
        _dataIndex = dataIndex;
        Owner.Name = $"Item {dataIndex}";
        Element.Preferred = Element.Preferred with { Y = space + height };
    }

    /// <summary>Shows the text in lines no longer than this, and gives its element the size that it takes.</summary>
    public static Vector2 GetTextSize(string text, Label? component, float maxWidth, float minWidth)
    {
        if (component == null)
        {
            return default;
        }
        component.Text = text;
        var width = Math.Clamp(component.PreferredSize.X, minWidth, maxWidth);
        return component.RectTransform.SizeDelta = new Vector2(width, component.HeightAt(width));
    }

    /// <summary>Scales the picture into this width.</summary>
    public static Vector2 GetImageSize(Image? image, float maxWidth, float minWidth)
    {
        if (image == null || image.PreferredSize.X <= 0)
        {
            return default;
        }
        var size = image.PreferredSize;
        return image.RectTransform.SizeDelta = size * (Math.Clamp(size.X, minWidth, maxWidth) / size.X);
    }
}
