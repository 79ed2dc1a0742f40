using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A row in the list of a hero's stars: the skill that the hero has with this number of stars.</summary>
public sealed class HeroStarUpgradeItem : SkinPart, ISelectableItem
{
    private int _ItemId;

    public int GetItemId() => _ItemId;

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    /// <param name="ItemId">Index of the row in the list.</param>
    /// <param name="rank">The number of stars (RankLv), and the skill that the hero has with it.</param>
    public void Show(int ItemId, RankEffectInfo rank, int heroId)
    {
        _ItemId = ItemId;
        Controls.Get("Image_Normal").SetActive(ItemId % 2 == 1); // the background of every second row
        SetSelected(false);
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(rank.RankLv);
        Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(rank.Skill, heroId);
        Controls.Get<Label>("Text_Skill").Text = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(rank.Skill) is { } skill ? Text(skill.TextId) : "";
    }
}
