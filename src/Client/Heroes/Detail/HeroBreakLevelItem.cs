using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A row in the list of a hero's breakthroughs: the level, and the talents that come with it.</summary>
public sealed class HeroBreakLevelItem : SkinPart, ISelectableItem
{
    private int _ItemId;

    /// <summary>Raised when the row is clicked; the argument is its index.</summary>
    public event Action<int>? ItemClickEvent;

    public int GetItemId() => _ItemId;

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    /// <param name="ItemId">Index of the row in the list.</param>
    /// <param name="level">Level at which the breakthrough takes place.</param>
    public void Show(int ItemId, int level, BreakLvInfo breakthrough, HeroData hero)
    {
        _ItemId = ItemId;
        var talents = breakthrough.TalentList;
        Controls.Get("Image_Normal").SetActive(ItemId % 2 == 1); // the background of every second row
        SetSelected(false);
        Controls.Get("Image_Level").GetOrAddComponent<HeroBreakLevel>().Show(level);
        Controls.Get("GO_Reached").SetActive(hero.BreakLv >= level);
        Controls.Get<Label>("Text_Skill").Text = string.Join('\n', talents.Where(static talent => talent.ShowFlag)
            .Select(static talent => SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(talent.TalentId)).OfType<SkillInfo>()
            .Select(static skill => Text(skill.TextId)));
        Controls.Get("Btn_Skill").SetActive(talents.Count > 0);
        if (talents.Count > 0)
        {
            Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(talents[0].TalentId, hero.HeroId, isSkill: false); // a talent
        }
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => ItemClickEvent?.Invoke(_ItemId));
}
