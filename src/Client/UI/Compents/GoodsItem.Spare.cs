namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GoodsItem
{
    /// <summary>Shows or hides a dark strip behind the count, for icons on which the count is hard to read.</summary>
    public void ShowBottom(bool v) => Show("Image_Bottom", v);
}
