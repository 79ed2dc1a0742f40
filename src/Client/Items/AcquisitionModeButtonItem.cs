namespace Vantor.UI.AcquisitionMode;

/// <summary>The tab of a thing that the player lacks.</summary>
public sealed class AcquisitionModeButtonItem : SkinPart, ISelectableItem
{
    private int _ItemId;

    /// <param name="GameItemId">Below 1 for a resource: its type, negated.</param>
    /// <param name="ItemId">The number of the tab, from 1.</param>
    public void Show(int GameItemId, int ItemId)
    {
        _ItemId = ItemId;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetGoodsIcon(GameItemId);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => _ItemId;
}
