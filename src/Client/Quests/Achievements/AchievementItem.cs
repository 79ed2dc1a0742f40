using Vantor.Sys.Quest;

namespace Vantor.UI.Achievement;

/// <summary>A tab for a type of achievements, with the number of claimed rewards.</summary>
public sealed class AchievementItem : SkinPart
{
    /// <summary>Returns the picture of a type of achievements. Types are counted from 0.</summary>
    public static Sprite? PictureOf(int type) => UIResourcesMgr_Base.GetIconFromPath("UI/Achievement/AchievementList/Sprite/", $"A{type + 1}.png", "A1.png");

    /// <param name="type">Index of the type, from 0.</param>
    public void Show(int type)
    {
        var table = SchemeMgr.singleton.GetAchievementInfoMgr();
        var claimed = AchievementSys.GetInstance().GetAchievementCount(type);
        var total = table.GetAchievementCount(type);
        Controls.Get<Image>("Image_Flag").Sprite = PictureOf(type);
        Controls.Get<Label>("Text_Name").Text = Text(table.GetAchievementInfo(type).Desc1); // the name of the type
        Controls.Get<Label>("Text_Progress").Text = $"{claimed}/{total}";
        Controls.Get<Image>("Image_Progress").FillAmount = claimed / (float)Math.Max(total, 1);
        Controls.Get("Image_Over").SetActive(claimed >= total);
        Controls.ShowWhile("Image_AchievementFlag", () => AchievementSys.GetInstance().CheckCanReward(type));
    }

    public void SetSelected(bool isSelected) => Controls.Get("Image_Selected").SetActive(isSelected);
}
