using System.Collections;
using Vantor.ABManager;
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Mgr;
using Vantor.Data.UI;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Sys;
using Vantor.Sys.SysMessage;
using Vantor.UI.Mgr;
using Vantor.UI.UIEffect;

namespace Vantor.Samples;

/// <summary>A developer scene that shows the controls and panels of the interface in all their states, without the game.</summary>
internal sealed class Gallery : Component
{
    public const string SceneName = "gallery";
    public const string Bundle = "ui_gallery.vantor_ab";

    public static void Build()
    {
        MainScene.BuildCameras();
        new SceneObject("Gallery").AddComponent<Gallery>();
    }

    protected override void Started() => StartRoutine(Open());

    protected override void Frame() => SysTimerStatic.GetInstance().DoOneSecond(); // calls timers if a second has passed

    protected override void LateFrame()
    {
        SysMessageMgr.GetInstance().DeliverPosted();
        SysTimerStatic.GetInstance().DoDelayExcute(); // calls that were delayed until the end of the frame
    }

    private IEnumerator Open()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        UIEffectPlayer.GetInstance().SetUIEffectDic(SchemeTable.Read<UIEffectDic>("data_ui.vantor_ab"));
        UIEffectResMgr.GetInstance().SetUIEffectRes(SchemeTable.Read<UIEffectRes>("data_ui.vantor_ab"));
        SchemeMgr.singleton.GetItemInfoMgr()._ItemInfoList = SchemeTable.Read<ItemInfoList>();
        SchemeMgr.singleton.GetHeroInfoMgr().aHeroInfoList = SchemeTable.Read<HeroInfoList>();
        SchemeMgr.singleton.GetBuildingInfoMgr().aBuildingInfoList = SchemeTable.Read<BuildingInfoList>();
        AddComponent<UIMgr>();
        UIMgr.instance.OpenPanel<GalleryPanel>();
    }
}
