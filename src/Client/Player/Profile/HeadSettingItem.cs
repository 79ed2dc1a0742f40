namespace Vantor.UI.Account;

/// <summary>A portrait in the list to choose from.</summary>
public sealed class HeadSettingItem : SkinPart, ISelectableItem
{
    private int _index;

    /// <param name="isOpen">Whether the portrait is unlocked.</param>
    /// <param name="canOpen">Whether the player has the items to unlock it.</param>
    /// <param name="choose">Called when the portrait is clicked.</param>
    public void Init(int index, string face, bool isOpen, bool canOpen, Action choose)
    {
        _index = index;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(face);
        Controls.Get<Image>("Icon").SetGrey(!isOpen);
        Controls.ShowWhile("RedPoint", () => canOpen);
        var button = GetComponent<Button>()!;
        button.Clicked.Clear();
        button.Clicked.Add(choose);
    }

    public int GetItemId() => _index;

    public void SetSelected(bool isSelected) => Controls.Get("SelectBg").SetActive(isSelected);
}
