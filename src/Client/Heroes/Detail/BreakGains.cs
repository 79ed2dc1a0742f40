using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>Fills the controls that show what a breakthrough brings: the hero's values, and the talent that comes with it, beside the one that he has.</summary>
internal static class BreakGains
{
    public static void Show(ControlIndex skin, HeroData hero, int level)
    {
        var word = GameStringMgr.GetInstance().GetLv();
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var talents = breaks.GetBreakLvInfo(hero.HeroId, level)?.TalentList ?? [];
        var formerTalent = breaks.GetBreakLvInfo2(hero.HeroId, level, out var former)?.TalentList.ElementAtOrDefault(talents.Count - 1);
        var next = breaks.GetNextBreakLv(hero.HeroId, level);
        skin.Get<Label>("Text_Value_Old").Text = $"{word}{level}";
        skin.Get<Label>("Text_Value").Text = $"{word}{(next > 0 ? next : PlayerSys.GetInstance().GetHeroLimitLevel())}";
        var (before, after) = (hero.Clone(), hero.Clone());
        (before.RawBreakLv, after.RawBreakLv) = (former, level);
        HeroAttributeShow.ShowHeroAttribute(skin, new HeroAttribute(after), new HeroAttribute(before), hidesUnchanged: true);
        var talent = talents.Count == 0 ? null : SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(talents[^1].TalentId);
        skin.Get("GO_Talent").SetActive(talent != null);
        if (talent != null)
        {
            skin.Get("GO_Former").SetActive(formerTalent != null);
            if (formerTalent != null)
            {
                skin.Get("TalentCtr1_1").GetOrAddComponent<SkillCtrl>().ShowTalent(formerTalent.TalentId, hero.HeroId, talents.Count - 1, isReached: true);
            }
            skin.Get("TalentCtr1_2").GetOrAddComponent<SkillCtrl>().ShowTalent(talent.Id, hero.HeroId, talents.Count - 1, isReached: true);
            skin.Get<Label>("Text_Talent").Text = $"{Text(talent.NameId)}  {word}{talent.Lv}";
            skin.Get<Label>("Text_TalentComment").Text = Text(talent.TextId);
        }
    }
}
