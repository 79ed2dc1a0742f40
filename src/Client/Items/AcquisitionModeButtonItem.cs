namespace Vantor.UI.AcquisitionMode;

/// <summary>A tab of <see cref="AcquisitionModePanle"/>, for an item or resource that the player lacks.</summary>
public sealed class AcquisitionModeButtonItem : SkinPart, ISelectableItem
{
    /// <summary>Number of the tab, from 1.</summary>
    private int _ItemId;

    /// <param name="GameItemId">Id of an item. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="ItemId">Number of the tab, from 1.</param>
    public void Show(int GameItemId, int ItemId)
    {
        _ItemId = ItemId;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetGoodsIcon(GameItemId);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => _ItemId;
}
