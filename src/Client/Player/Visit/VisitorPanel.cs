using Vantor.Sys.SysMessage.Msg;
using Vantor.Sys.Visitor;

namespace Vantor.UI.Visitor;

/// <summary>The panel over another player's island during a visit.</summary>
public sealed class VisitorPanel : UIBase_Panel
{
    private SceneObject VisitorBuildingTip = null!;
    private Label Text_Building_Name = null!;
    private Label Text_Building_Lv = null!;

    /// <summary>The selected building; null for none. Despite its name, SM_AddBuilding describes a building in any message.</summary>
    private SM_AddBuilding? _SM_AddBuilding;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Visitor.Prefab.VisitorPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // no dimmed background
        CloseWith("Btn_Close");
        VisitorBuildingTip = Controls.Get("VisitorBuildingTip");
        VisitorBuildingTip.SetActive(false);
        var tip = VisitorBuildingTip.Controls();
        Text_Building_Name = tip.Get<Label>("Text_Name");
        Text_Building_Lv = tip.Get<Label>("Text_Lv");
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        this.Hear<SM_AddBuilding>(SysMessageTypes.SMT_MapObserve_Selected, ShowBuilding);
        this.Hear(SysMessageTypes.SMT_MapObserve_UnCheck, HideBuilding);
    }

    /// <summary>Enters the view of the visited island, and shows its owner.</summary>
    public void Show()
    {
        SceneController.singleton.EnterVisitor();
        var owner = VisitorSys.GetInstance()._VisitorData;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(owner?.NickName ?? "");
        Controls.Get<Label>("Text_Power").Text = (owner?.Power ?? 0).ToString();
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(owner?.FaceName);
    }

    public override bool OnCloseQuery()
    {
        SceneController.singleton.Leave(E_ViewStatus.VISITOR);
        return true;
    }

    /// <summary>Ends the visit if <see cref="OnCloseQuery"/> wasn't called, as when all panels are closed.</summary>
    public override void OnClosed()
    {
        if (SceneController.CurView == E_ViewStatus.VISITOR)
        {
            VisitorSceneController.GetInstance().CloseScene();
        }
        SceneController.singleton.Leave(E_ViewStatus.VISITOR); // in any view, because the visit begins later if a full-screen panel hides the scene
        base.OnClosed();
    }

    protected override void Frame() => PlaceTip();

    private void PlaceTip()
    {
        if (_SM_AddBuilding != null)
        {
            VisitorBuildingTip.Transform.LocalPosition = new Vector3(VisitorSceneController.GetInstance().GetPositionUI(_SM_AddBuilding.SeverID), 0);
        }
    }

    /// <summary>Shows the selected building's name and level. For a building with a hero, shows the hero's name and stars.</summary>
    private void ShowBuilding(SM_AddBuilding building)
    {
        _SM_AddBuilding = building;
        VisitorBuildingTip.SetActive(true);
        var hero = VisitorSys.GetInstance().GetHeroDataByBaseId(_SM_AddBuilding.SeverID);
        var (name, level) = hero != null
            ? (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.ArmyId)?.NameId, hero.Star) // ArmyId is the hero's id
            : (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_SM_AddBuilding.BuildingID)?.NameId, _SM_AddBuilding.Level + 1);
        var texts = GameStringMgr.GetInstance();
        Text_Building_Name.Text = name is { } id ? Text(id) : "";
        Text_Building_Lv.Text = texts.GetLv() + level;
        UITools.GetInstance().RefreshContentSizeFitter(VisitorBuildingTip);
        PlaceTip();
    }

    private void HideBuilding()
    {
        _SM_AddBuilding = null;
        VisitorBuildingTip.SetActive(false);
    }
}
