using Vantor.ABManager;
using Vantor.UI.Base;

namespace Vantor.Tests.UI;

/// <summary>Tests panels whose code or skin fails. The player must always be able to continue.</summary>
public sealed class FaultyPanelTests
{
    [Fact]
    public void Panel_that_fails_to_open_leaves_nothing_behind()
    {
        using var stage = new Stage();
        stage.RecordPanelEvents();

        var failure = Assert.Throws<PanelFailedException>(() => Stage.Panels.OpenPanel<FailsToOpen>());

        Assert.IsType<NotSupportedException>(failure.InnerException);
        Assert.Contains(nameof(FailsToOpen), Assert.Single(stage.TakeErrors()));
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guild_List, 0, 0); // would throw an exception if the panel still received messages
        stage.Pass(0.1);
        Assert.Null(Scene.Find("BaseCanvas(Clone)/PanelCanvas/ConfirmPanel(Clone)")); // the panel's skin
        // Despite its name, GetBlocksRaycasts is true while clicks reach the interface.
        Assert.Equal((false, true, true), (Stage.Panels.HasPanel(), Stage.Panels.GetBlocksRaycasts(), Stage.Panels.GetMainUIVisible()));
        Assert.Empty(stage.PanelEvents);
    }

    [Fact]
    public void Panel_that_fails_after_opening_blocks_no_clicks_and_can_be_closed()
    {
        using var stage = new Stage();

        var panel = Stage.Panels.OpenPanel<FailsWhenOpen>();
        stage.Pass(0.5);
        Assert.True(Stage.Panels.GetBlocksRaycasts()); // despite its name, true means that clicks are allowed
        panel.Close();
        stage.Pass(0.5);

        Assert.True(Stage.Panels.GetBlocksRaycasts());
        Assert.True(panel == null);
        Assert.Equal(4, stage.TakeErrors().Length); // one for each faulty method
    }

    private sealed class FailsToOpen : UIBase_Panel
    {
        public override AssetInfo GetSkinAssetInfo() => Samples.Skin;

        public override void OnCreate()
        {
            SetFullPanel();
            RegisterSysMessageCallback(SysMessageTypes.SMT_Guild_List, (_, _, _) => throw new NotSupportedException());
            throw new NotSupportedException();
        }
    }

    private sealed class FailsWhenOpen : UIBase_Panel
    {
        public override AssetInfo GetSkinAssetInfo() => Samples.Skin;

        public override float OnOpenAnimation() => throw new NotSupportedException();

        public override void OnShowed() => throw new NotSupportedException();

        public override bool OnCloseQuery() => throw new NotSupportedException();

        public override void OnClosed() => throw new NotSupportedException();
    }
}
