using Vantor.Controller.Sound;

namespace Vantor.UI.Role;

/// <summary>A full screen with the figure of a hero on its stage.</summary>
public abstract class RoleShowPanel : UIBase_Panel
{
    private HeroStage _stage = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroShowPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        _stage = Controls.Get("GO_Role_Show").GetOrAddComponent<HeroStage>();
    }

    public override void OnClosed()
    {
        DestryRole();
        SoundController.singleton.UnloadBankStartWithName("HeroShow_");
        base.OnClosed();
    }

    /// <summary>Who stands for another hero for a time looks like that one.</summary>
    protected void ShowRoleObj(int heroId)
    {
        var real = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(heroId);
        _stage.ShowRoleObj(real != 0 ? real : heroId);
    }

    protected void DestryRole() => _stage.Clear();
}
