using Vantor.UI.Base;
using static Vantor.Tests.UI.Samples;

namespace Vantor.Tests.UI;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class PanelTests
{
    [Fact]
    public void Clear_destroys_all_panels_without_callbacks()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<MainScreen>();
        var screen = Stage.Panels.OpenPanel<FullScreen>();
        Stage.Panels.OpenPanel<SecondScreen>();
        Stage.Panels.OpenPanel<Question>();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<TutorialPanel>();

        Stage.Panels.Clear();
        stage.Pass(_animationSeconds);

        Assert.True(screen == null);
        Assert.True(Stage.Panels.GetBlocksRaycasts()); // despite its name, true means that clicks are allowed
        Assert.DoesNotContain("closed", screen!.Notes);
        var panelLayers = Enum.GetValues<UILayer>().Where(static layer => layer is > UILayer.None and < UILayer.Max);
        Assert.All(panelLayers, static layer => Assert.False(Stage.Panels.HasPanel(layer)));
        Assert.Equal(Layers.All, Camera.Main!.CullingMask); // the world is visible again, which the full screen had hidden
    }
}
