using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>Shows what a hero gains by a breakthrough and by rising one level.</summary>
internal static class BreakGains
{
    private const int _talentCount = 2;

    /// <param name="hero">The hero before the breakthrough.</param>
    /// <param name="level">Level at which the breakthrough takes place. Without the breakthrough, the hero can't rise any higher.</param>
    public static void Show(ControlIndex skin, HeroData hero, int level)
    {
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var nextBreak = breaks.GetNextBreakLv(hero.HeroId, level);
        skin.Get<Label>("Text_Value_Old").Text = $"{level}";
        skin.Get<Label>("Text_Value").Text = $"{(nextBreak > 0 ? nextBreak : PlayerSys.GetInstance().GetHeroLimitLevel())}";
        var after = hero.Clone();
        after.Level++;
        after.BreakLv = level;
        HeroAttributeShow.ShowHeroAttribute(skin, new HeroAttribute(after), new HeroAttribute(hero));
        for (var i = 0; i < _talentCount; i++)
        {
            ShowTalent(skin, hero.HeroId, i, hero.BreakLv, level);
        }
    }

    /// <summary>Shows a talent before and after the breakthrough.</summary>
    private static void ShowTalent(ControlIndex skin, int heroId, int index, int formerBreakLevel, int breakLevel)
    {
        var after = skin.Get($"TalentCtr{index + 1}_2").GetOrAddComponent<TalentCtr>();
        var hasTalent = after.Show(heroId, breakLevel, index, ShowTalent: true); // with the talent's picture
        skin.Get($"Image{index + 1}").SetActive(hasTalent);
        if (hasTalent)
        {
            skin.Get($"TalentCtr{index + 1}_1").GetOrAddComponent<TalentCtr>().Show(heroId, formerBreakLevel, index, ShowTalent: true);
            var talent = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(after.GetSkillCtrl()._Id);
            skin.Get<Label>($"Text_Talent{index + 1}").Text = talent == null ? "" : Text(talent.NameId);
            skin.Get<Label>($"Text_TalentComment{index + 1}").Text = talent == null ? "" : Text(talent.TextId);
        }
    }
}
