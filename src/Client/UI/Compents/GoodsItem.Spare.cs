namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GoodsItem
{
    /// <summary>A dark strip below the count, for icons on which that is hard to read.</summary>
    public void ShowBottom(bool v) => Show("Image_Bottom", v);
}
