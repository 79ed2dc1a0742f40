namespace Vantor.UI.Item;

/// <summary>A row of the bag that shows how much of a resource, or of star dust, the selected item brings.</summary>
public sealed class SuperType15Item : SkinPart
{
    /// <summary>The item id of star dust, which is also the number of its icon.</summary>
    public const int StarDust = 134;

    /// <param name="key">The type of a resource, or <see cref="StarDust"/>.</param>
    public void InitItem(int key, int amount)
    {
        SetIcon(key);
        SetNumText(UITools.GetInstance().ShowNumber((uint)amount));
    }

    public void SetIcon(int key) => Controls.Get<Image>("Image_Icon").Sprite = key == StarDust
        ? UIResourcesMgr.GetInstance().GetItemIcon(key) : UIResourcesMgr.GetInstance().GetResoucesIcon_Small_ById(key);

    public void SetNumText(string text) => Controls.Get<Label>("Text_Num").Text = text;
}
