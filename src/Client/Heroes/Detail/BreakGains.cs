using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>Fills the controls that show what a breakthrough brings: the hero's values, and the talent that comes with it.</summary>
internal static class BreakGains
{
    public static void Show(ControlIndex skin, HeroData hero, int level)
    {
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var talents = breaks.GetBreakLvInfo(hero.HeroId, level)?.TalentList ?? [];
        breaks.GetBreakLvInfo2(hero.HeroId, level, out var former);
        var (before, after) = (hero.Clone(), hero.Clone());
        (before.RawBreakLv, after.RawBreakLv) = (former, level);
        HeroAttributeShow.Show(skin, new HeroAttribute(after), new HeroAttribute(before), hidesUnchanged: true);
        var talent = talents.Count == 0 ? null : SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(talents[^1].TalentId);
        skin.Get("GO_Talent").SetActive(talent != null);
        if (talent != null)
        {
            skin.Get("TalentCtr1_2").GetOrAddComponent<SkillCtrl>().ShowTalent(talent.Id, hero.HeroId, talents.Count - 1, isReached: true);
            skin.Get<Label>("Text_Talent").Text = $"{Text(talent.NameId)}  {GameStringMgr.GetInstance().GetLv()}{talent.Lv}";
            skin.Get<Label>("Text_TalentComment").Text = Text(talent.TextId);
        }
    }
}
