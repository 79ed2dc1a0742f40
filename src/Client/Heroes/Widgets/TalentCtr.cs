using Vantor.UI.Role;

namespace Vantor.UI.Compents.Hero;

/// <summary>
/// A talent that comes with one of a hero's breakthroughs. Pressed, it explains itself. If it comes later, a lock lies over it that
/// leads to the breakthroughs.
/// </summary>
public sealed class TalentCtr : SkinPart
{
    private int _HeroId;
    private int _TalentIndex;

    public SkillCtrl GetSkillCtrl() => Controls.Get("Btn_Talent").GetOrAddComponent<SkillCtrl>();

    /// <param name="BreakLv">The level of the breakthrough; 0 before the first one.</param>
    /// <param name="TalentIndex">Which of its talents.</param>
    /// <param name="ShowTalent">Also the picture: if it comes later, that of the talent to come.</param>
    /// <returns>It comes with this breakthrough.</returns>
    public bool Show(int HeroId, int BreakLv, int TalentIndex, bool ShowTalent)
    {
        (_HeroId, _TalentIndex) = (HeroId, TalentIndex);
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var row = breaks.GetBreakLvInfo(HeroId, BreakLv);
        var isThere = row != null && TalentIndex < row.TalentList.Count;
        Controls.Get("Btn_Talent2").SetActive(!isThere);
        if (ShowTalent && (row ?? breaks.GetBreakLvInfo(HeroId, breaks.GetNextBreakLv(HeroId, BreakLv))) is { } shown)
        {
            GetSkillCtrl().Show(shown.TalentList.ElementAtOrDefault(TalentIndex)?.TalentId ?? shown.LockTalent);
        }
        if (!isThere)
        {
            GetSkillCtrl().HideLevel();
        }
        return isThere;
    }

    protected override void Created()
    {
        GetSkillCtrl().ItemClickEvent += (_, _) => GetSkillCtrl().ShowTip(_HeroId, SkillOrTalent: false, _TalentIndex);
        Controls.OnClick("Btn_Talent2", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowBreak(_HeroId));
    }
}
