namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class ScrollItemBase_AdaptiveHeight
{
    /// <summary>Sets which row this is.</summary>
    public virtual void ScrollCellIndex(int index) => _dataIndex = index;

    /// <summary>Scales a picture to a width between these limits, and returns its size.</summary>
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
