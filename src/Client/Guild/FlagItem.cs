namespace Vantor.UI.Guild;

/// <summary>A guild flag in the list of flags to choose from.</summary>
public sealed class FlagItem : SkinPart, ISelectableItem
{
    private int index;

    /// <summary>Raised when the player clicks the flag; the argument is its index.</summary>
    public event Action<int>? OnFlagItemClickEvent;

    public void InitFlagItem(int index)
    {
        this.index = index;
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex((uint)index);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnFlagItemClickEvent?.Invoke(index));
}
