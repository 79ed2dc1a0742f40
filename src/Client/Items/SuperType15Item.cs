using Vantor.Sys.Hero;

namespace Vantor.UI.Item;

/// <summary>A row of the bag that shows how much of a resource, or of star dust, the selected item brings.</summary>
public sealed class SuperType15Item : SkinPart
{
    /// <param name="key">The type of a resource, or <see cref="HeroLevels.StarDust"/>.</param>
    public void InitItem(int key, int amount)
    {
        SetIcon(key);
        SetNumText(UITools.GetInstance().ShowNumber((uint)amount));
    }

    public void SetIcon(int key) => Controls.Get<Image>("Image_Icon").Sprite = key == HeroLevels.StarDust
        ? UIResourcesMgr.GetInstance().GetItemIcon(key) : UIResourcesMgr.GetInstance().GetResoucesIcon_Small_ById(key);

    public void SetNumText(string text) => Controls.Get<Label>("Text_Num").Text = text;
}
