using Vantor.Tools;
using Vantor.UI.Login;

namespace Vantor.UI.Account;

/// <summary>The panel that shows the version of the game.</summary>
public sealed class AppInfo : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.AppInfo_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        LoginLoader.SetLocalSprite(Controls.Get<Image>("Image_Logo"), "logo.png");
        Controls.Get<Label>("Text_Version").Text = VersionManager.AppVersion;
    }
}
