using Vantor.UI.Role;

namespace Vantor.UI.Compents.Hero;

/// <summary>The icon of a hero's talent. A click explains the talent or opens the list of breakthroughs.</summary>
public sealed class TalentCtr : SkinPart
{
    private int _HeroId;
    private int _TalentIndex;

    public SkillCtrl GetSkillCtrl() => Controls.Get("Btn_Talent").GetOrAddComponent<SkillCtrl>();

    /// <summary>Shows a talent. Returns whether the hero has the talent at the given breakthrough.</summary>
    /// <param name="BreakLv">The hero level at which the breakthrough is due; 0 for the time before the hero's first breakthrough.</param>
    /// <param name="TalentIndex">Index of the talent. A breakthrough lists all talents that the hero then has, including earlier ones.</param>
    /// <param name="ShowTalent">True to show the talent's icon. False leaves the icon as it is.</param>
    public bool Show(int HeroId, int BreakLv, int TalentIndex, bool ShowTalent)
    {
        (_HeroId, _TalentIndex) = (HeroId, TalentIndex);
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var reached = breaks.GetBreakLvInfo(HeroId, BreakLv);
        var hasTalent = reached != null && TalentIndex < reached.TalentList.Count;
        Controls.Get("Btn_Talent2").SetActive(!hasTalent); // the lock
        var shownBreak = reached ?? breaks.GetBreakLvInfo(HeroId, breaks.GetNextBreakLv(HeroId, BreakLv)); // before the first breakthrough, the talents of the next one
        if (ShowTalent && shownBreak != null)
        {
            // LockTalent is the preview of a talent that only a later breakthrough brings.
            GetSkillCtrl().Show(shownBreak.TalentList.ElementAtOrDefault(TalentIndex)?.TalentId ?? shownBreak.LockTalent);
        }
        if (!hasTalent)
        {
            GetSkillCtrl().HideLevel();
        }
        return hasTalent;
    }

    protected override void Created()
    {
        GetSkillCtrl().ItemClickEvent += (_, _) => GetSkillCtrl().ShowTip(_HeroId, isSkill: false, _TalentIndex);
        Controls.OnClick("Btn_Talent2", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowBreak(_HeroId));
    }
}
