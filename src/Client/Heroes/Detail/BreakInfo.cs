using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The dialog for a breakthrough, without which a hero can't rise further.</summary>
public sealed class BreakInfo : UIBase_Input
{
    private const int _needsBreakthroughText = 687023;

    private UpgradeButton _Btn_Upgrade = null!;

    /// <summary>What the next level costs.</summary>
    private HeroExpInfo _HeroExpInfo = new();

    /// <summary>Id of the hero.</summary>
    private int _HeroIndexId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.BreakInfo_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade");
        _Btn_Upgrade.SetGemstoneMode(true); // never grey: a click shows where to get what the player lacks
        _Btn_Upgrade.OnUpgradeButtonClickEvent += OnBtn_UpgradeClick;
    }

    /// <param name="HeroId">Id of one of the player's heroes, who must not have the highest level.</param>
    /// <param name="BreakLv">Level at which the breakthrough takes place.</param>
    public void Show(int HeroId, int BreakLv)
    {
        _HeroIndexId = HeroId;
        var hero = HeroSys.GetInstance().GetHeroDataByHeroId(HeroId)!;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(HeroId)!;
        _HeroExpInfo = SchemeMgr.singleton.GetHeroExpInfoMgr().GetHeroExpInfo(info.Quality, hero.Level + 1)!;
        Controls.Get<Label>("Text_Comment").Text = Text(_needsBreakthroughText, Text(info.NameId));
        BreakGains.Show(Controls, hero, BreakLv);
        _Btn_Upgrade.SetCondtion(0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Exp, _HeroExpInfo.Exp);
        var needsDust = _HeroExpInfo.Dust > 0;
        _Btn_Upgrade.SetCondtion(1, needsDust ? UpdateButton_ItemType.Item : UpdateButton_ItemType.None, needsDust ? HeroLevels.StarDust : 0, _HeroExpInfo.Dust);
        _Btn_Upgrade.SetCondtion(2, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Crystal, _HeroExpInfo.ResItemNum);
    }

    private void OnBtn_UpgradeClick()
    {
        if (_Btn_Upgrade.GetCondtion()) // whether the player has enough for all costs
        {
            HeroSys.GetInstance().UpgradeHeroLevel(_HeroIndexId, _HeroExpInfo.Exp); // the next level includes the breakthrough
            Close();
        }
    }
}
