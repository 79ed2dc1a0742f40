/*
 * Defines panels that share one window skin and differ in their base class, and with it in their
 * layer. OnCreate of each panel calls Fill, which writes the panel's type and layer into the
 * window and connects its buttons. Btn_Next leads from panel to panel: the two screens open each
 * other, while Information, Question, Hint and Message form a ring. It doesn't close the current
 * panel, so panels of different layers can be open together.
 */
using Vantor.ABManager;
using Vantor.Engine;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Sample panels that show the same skin on different layers of the interface.</summary>
internal static class SamplePanels
{
    private static readonly AssetInfo _window = new(Gallery.Bundle, "GalleryWindow.prefab");

    /// <summary>
    /// Needs the panel's skin, so it is called from OnCreate and not from a constructor. Title and
    /// layer are read from the panel itself, which spares a new panel any texts of its own.
    /// </summary>
    private static void Fill(UIBase panel, Action openNext)
    {
        var controls = panel.SkinObject.GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Title").Text = panel.GetType().Name;
        controls.Get<Label>("Text_Message").Text = $"On the layer {panel.GetLayer()}";
        controls.OnClick("Btn_Close", () => panel.Close());
        controls.OnClick("Btn_Ok", () => panel.Close());
        controls.OnClick("Btn_Next", openNext);
    }

    public sealed class FirstScreen : UIBase_Panel
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override void OnCreate() => Fill(this, () => UIMgr.instance.OpenPanel<FullScreen>());
    }

    public sealed class FullScreen : UIBase_Panel
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override void OnCreate()
        {
            SetFullPanel(); // hides the scene and the main screen
            Fill(this, () => UIMgr.instance.OpenPanel<FirstScreen>());
        }
    }

    public sealed class Information : UIBase_Info
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override bool NeedShowPanelBase() => true; // dims everything behind the panel, which this layer doesn't do by default

        public override void OnCreate() => Fill(this, () => UIMgr.instance.OpenPanel<Question>());
    }

    public sealed class Question : UIBase_Input
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override void OnCreate() => Fill(this, () => UIMgr.instance.OpenPanel<Hint>());
    }

    public sealed class Hint : UIBase_Tips
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override void OnCreate() => Fill(this, () => UIMgr.instance.OpenPanel<Message>());
    }

    public sealed class Message : UIBase_Msg
    {
        public override AssetInfo GetSkinAssetInfo() => _window;

        public override void OnCreate() => Fill(this, () => UIMgr.instance.OpenPanel<Information>());
    }
}
