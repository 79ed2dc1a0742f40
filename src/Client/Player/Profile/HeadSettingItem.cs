namespace Vantor.UI.Account;

/// <summary>A portrait to choose; grey until it is unlocked, with a dot when it can be.</summary>
public sealed class HeadSettingItem : SkinPart, ISelectableItem
{
    private int _index;

    public void Init(int index, string face, bool isOpen, bool canOpen, Action choose)
    {
        _index = index;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(face);
        Controls.Get<Image>("Icon").SetGrey(!isOpen);
        Controls.Get("RedPoint").SetActive(canOpen);
        var button = GetComponent<Button>()!;
        button.Clicked.Clear();
        button.Clicked.Add(choose);
    }

    public int GetItemId() => _index;

    public void SetSelected(bool isSelected) => Controls.Get("SelectBg").SetActive(isSelected);
}
