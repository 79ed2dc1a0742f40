using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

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
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!;
        Controls.Get<Label>("Text_Comment").Text = Text(_asFarAsTrainingLeads, Text(info.NameId));
        BreakGains.Show(Controls, hero, hero.Level);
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
