using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Controller.Loading.Data;
using Vantor.Sys.SysMessage;
using Vantor.Tools;

namespace Vantor.UI.Login;

/// <summary>The loading screen: from the start of loading until the game is ready.</summary>
public sealed class LoginLoader : UIBase_Panel
{
    private Image LoadingPro = null!;
    private Label Text_Pro = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Login.prefab.LoginLoader_prefab;

    public override void OnCreate()
    {
        LoadingPro = Controls.Get<Image>("Image");
        Text_Pro = Controls.Get<Label>("Text_Pro");
        var version = Controls.Get<Label>("Text_Version");
        version.Text = $"{Data.Language.GameStringMgr.GetInstance().GetGameString(1802)}:{VersionManager.AppVersion}";
        RegisterSysMessageCallback(SysMessageTypes.SMT_UpdateLoadingProgress, UpdateLoadingProgress_Callback);
        UpdateLoadingPro(0);
    }

    public void UpdateLoadingPro(int PProgressRat)
    {
        LoadingPro.FillAmount = PProgressRat / 100f;
        Text_Pro.Text = $"{PProgressRat}%";
    }

    private bool UpdateLoadingProgress_Callback(SysMessageTypes kind, int result, object? data)
    {
        UpdateLoadingPro(((SM_UpdateLoadingProgress)data!).PProgressRat);
        return true;
    }
}
