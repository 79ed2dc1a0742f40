using Vantor.UI.Quest;

namespace Vantor.UI.Guild.Quest;

/// <summary>A reward box that members can claim when their guild has done a certain damage to the boss.</summary>
public sealed class BossRewardBox : SkinPart
{
    /// <param name="index">Index of the box, from 0. Later boxes look more precious.</param>
    public void Show(int index, uint damage, bool isClaimed, bool isClaimable = false)
    {
        Controls.Get<Image>("Image").Sprite = QuestBox.PictureOf(index, isOpen: isClaimed);
        Controls.Get<Label>("Text").Text = UITools.GetInstance().ShowNumber(damage);
        Controls.Get("Image_Taken").SetActive(isClaimed);
        Controls.Get("Image").GetOrAddComponent<BoxShine>().Show(Controls.Get("Glow"), isClaimable);
    }
}
