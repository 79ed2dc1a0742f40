using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>A hero can't rise any further before he breaks through: what that costs, and what he gains.</summary>
public sealed class BreakInfo : UIBase_Input
{
    private const int _asFarAsTrainingLeads = 687023;

    private UpgradeButton _Btn_Upgrade = null!;
    private HeroData _HeroData = new();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.BreakInfo_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade");
        _Btn_Upgrade.SetGemstoneMode(true);
        _Btn_Upgrade.OnUpgradeButtonClickEvent += Break;
    }

    public void Show(HeroData hero)
    {
        if (HeroSys.GetDueBreak(hero) is not { } due)
        {
            return;
        }
        _HeroData = hero;
        var texts = GameStringMgr.GetInstance();
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!;
        Controls.Get<Label>("Text_Comment").Text = Text(_asFarAsTrainingLeads, Text(info.NameId));
        var after = hero.Clone();
        after.BreakLv = hero.Level;
        HeroAttributeShow.Show(Controls, new HeroAttribute(after), new HeroAttribute(hero), hidesUnchanged: true);
        var index = due.TalentList.Count - 1;
        var talent = index < 0 ? null : SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(due.TalentList[index].TalentId);
        Controls.Get("GO_Talent").SetActive(talent != null);
        if (talent != null)
        {
            Controls.Get("TalentCtr1_2").GetOrAddComponent<SkillCtrl>().ShowTalent(talent.Id, hero.HeroId, index, isReached: true);
            Controls.Get<Label>("Text_Talent").Text = $"{Text(talent.NameId)}  {texts.GetLv()}{talent.Lv}";
            Controls.Get<Label>("Text_TalentComment").Text = Text(talent.TextId);
        }
        HeroCosts.Show(_Btn_Upgrade, due.UnLockItemList.Select(static cost => (cost.ItemId, cost.ItemNum)), due.UnLockResList.Select(static cost => ((int)cost.ResourceType, cost.Num)));
    }

    private void Break()
    {
        if (_Btn_Upgrade.GetCondtion())
        {
            HeroSys.GetInstance().RequestBreak(_HeroData.HeroId);
            Close();
        }
    }
}
