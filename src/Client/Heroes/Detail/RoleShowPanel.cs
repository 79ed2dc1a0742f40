using Vantor.Controller.Sound;

namespace Vantor.UI.Role;

/// <summary>Base class of full screens that show a hero's figure on a stage.</summary>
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
        SoundController.singleton.UnloadBankStartWithName("HeroShow_"); // sounds only for these screens; so far, there are none
        base.OnClosed();
    }

    /// <summary>Shows the hero's figure. Guest heroes are temporary copies of other heroes, and look like them.</summary>
    protected void ShowRoleObj(int heroId)
    {
        var realHeroId = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(heroId);
        _stage.ShowRoleObj(realHeroId != 0 ? realHeroId : heroId);
    }

    /// <summary>Lets the hero's figure cheer.</summary>
    protected void LetHeroCheer() => _stage.Cheer();

    /// <summary>Removes the hero's figure.</summary>
    protected void DestryRole() => _stage.Clear();
}
