using Vantor.ABManager;
using Vantor.UI;
using Vantor.UI.Base;

namespace Vantor.Tests.UI;

/// <summary>Sample panels for tests. Most differ only in their base class, which decides on the layer.</summary>
internal static class Samples
{
    public static AssetInfo Skin => new("ui_commondialogbox_commonpanel.vantor_ab", "ConfirmPanel.prefab");

    public class Screen : UIBase_Panel
    {
        /// <summary>The callbacks that the screen has received, such as "created".</summary>
        public List<string> Notes { get; } = [];

        /// <summary>Whether the screen refuses to close.</summary>
        public bool Refuses { get; set; }

        public ControlIndex Index => Controls;

        public override AssetInfo GetSkinAssetInfo() => Skin;

        public override void OnCreate()
        {
            Notes.Add("created");
            CloseWith("Btn_Close");
        }

        public override void OnShowed() => Notes.Add("showed");

        public override void OnLoseFocus() => Notes.Add(SkinObject.ActiveSelf ? "covered but still visible" : "covered");

        public override void OnReshowed() => Notes.Add("uncovered");

        public override bool OnCloseQuery() => !Refuses;

        public override void OnClosed()
        {
            Notes.Add("closed");
            base.OnClosed();
        }
    }

    public sealed class SecondScreen : Screen;

    public sealed class ThirdScreen : Screen;

    public sealed class FullScreen : Screen
    {
        public override void OnCreate() => SetFullPanel();
    }

    public sealed class SecondFullScreen : Screen
    {
        public override void OnCreate() => SetFullPanel();
    }

    public sealed class MainScreen : UIBase_Main
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class OtherMainScreen : UIBase_Main
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class Information : UIBase_Info
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;

        public override bool NeedShowPanelBase() => true; // dims everything behind the panel
    }

    public sealed class OtherInformation : UIBase_Info
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    /// <summary>A panel that doesn't interrupt the player: clicks reach what is behind it.</summary>
    public sealed class News : UIBase_Info
    {
        public override bool LetsClicksPass => true;

        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class Question : UIBase_Input
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class OtherQuestion : UIBase_Input
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class Hint : UIBase_Tips
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class OtherHint : UIBase_Tips
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class Notice : UIBase_Tips
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;

        public override int NeedShowPanelBase() => NoBackground; // clicks pass through
    }

    public sealed class Message : UIBase_Msg
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }

    public sealed class TutorialPanel : UIBase_Guide
    {
        public override AssetInfo GetSkinAssetInfo() => Skin;
    }
}
