using Vantor.ABManager;
using Vantor.UI.Base;

namespace Vantor.Tests.UI;

/// <summary>Tests all skins, the files that describe what panels look like.</summary>
public sealed class SkinTests
{
    [Fact]
    public void Every_skin_and_model_loads_without_errors()
    {
        using var stage = new Stage();
        const int minCount = 800; // shows that the skins and models were found at all
        var count = 0;
        foreach (var name in AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle.Select(static bundle => bundle.BundleInfo.bundleName).ToArray())
        {
            if (name != "ui_parts.vantor_ab") // parts are only used inside other skins
            {
                count += AssetBundleLoader.GetInstance().SyncLoadBundle(name)!.AssetBundleObj!.LoadAll<SceneObject>().Count;
            }
        }
        Assert.Empty(stage.TakeErrors());
        Assert.InRange(count, minCount, int.MaxValue);
    }

    [Fact]
    public void Every_panel_finds_the_controls_that_it_asks_for()
    {
        using var game = TestGame.Playing();
        var mistakes = new List<string>();
        foreach (var panel in typeof(UIBase).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(UIBase)) && !type.IsAbstract))
        {
            try
            {
                typeof(UIMgr).GetMethod(nameof(UIMgr.OpenPanel))!.MakeGenericMethod(panel).Invoke(UIMgr.instance, null);
            }
            catch (Exception error) when (error.InnerException is PanelFailedException failure)
            {
                mistakes.Add($"{panel.Name}: {failure.InnerException!.Message}");
                game.AcceptError();
            }
            UIMgr.instance.ClosePanelImmediately(panel.FullName!);
        }
        Assert.Empty(mistakes);
    }
}
