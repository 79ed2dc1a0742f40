using Vantor.SDK;
using Vantor.UI.Login;

namespace Vantor.UI.Account;

/// <summary>
/// The panel for signing in again after a failed login or an ended session. It stays open until a login succeeds or the player quits.
/// </summary>
public sealed partial class ReloginPanel : UIBase_Info
{
    private bool CanClose;

    /// <summary>Signs the player out, closes the other panels, and opens this one.</summary>
    public static void Open()
    {
        if (!UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            PlayerSys.GetInstance().SetUserId(0, AssessKey: "");
            UIMgr.instance.CloseAll(CloseMainUI: false, withOutPanel: typeof(LoginLoader).FullName!, CloseGuide: true);
            CloudMask.SetBehindPanels(true); // closed clouds would hide this panel
            UIMgr.instance.OpenPanel<ReloginPanel>();
        }
    }

    /// <summary>Tells the player that the login has failed.</summary>
    /// <param name="code">Code for the help desk; null if there is none.</param>
    /// <param name="onRead">Called when the player closes the message.</param>
    public static void ShowFailure(object? code, Action? onRead = null)
    {
        const int failedText = 93051;
        MessagePanelMgr.GetInstance().ShowMessageBox(code == null ? Text(failedText) : $"{Text(failedText)} ({code})", "", onRead);
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SwitchBindPanel.Prefab.SwitchBindPanel_prefab; // shared with SwitchAccountPanel

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        this.Hear<string?>(SysMessageTypes.SMT_PLATE_Relogin_Callback, On_SMT_PLATE_Relogin_Callback);
        Controls.OnClick("Btn_Close", OnBtn_CloseClick);
        // Each of these buttons signs the player in with one kind of account.
        Controls.OnClick("Button_Bind_Vantor", platform.CheckCandidateByVantorAccount);
        Controls.OnClick("Button_Bind_FB", platform.CheckCandidateByFacebookAccount);
        Controls.OnClick("Button_Bind_Device", platform.CheckCandidateByGuest);
        Controls.Get("Button_Bind_Vantor").SetActive(platform is VantorSDK_Interface); // other platforms have no accounts
        if (platform.GetLastLoginType() == VantorLoginType.None)
        {
            ShowNewcomerTexts();
        }
        ShowLastLogin(platform.GetLastLoginType());
    }

    public override bool OnCloseQuery()
    {
        if (!CanClose)
        {
            OnBtn_CloseClick();
        }
        return CanClose;
    }

    private static void OnBtn_CloseClick()
    {
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(SharedTexts.LeaveGame), OnBackConfirm);
    }

    private static void OnBackConfirm(ConfirmPanel.ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (answer == ConfirmPanel.ConfirmPanelResult.OK)
        {
            Log.Info("OnBackConfirm 3"); // the player quits; the number tells on which screen
            App.Quit();
        }
    }

    /// <summary>Shows texts for a new player, whose first login on this device has failed.</summary>
    private void ShowNewcomerTexts()
    {
        const int signInText = 678108;
        const int chooseSignInText = 678126;
        Controls.Get<Label>("Text_Title").Text = Text(signInText);
        Controls.Get<Label>("Text_Comment").Text = Text(chooseSignInText);
    }

    private void ShowLastLogin(VantorLoginType type)
    {
        const int lastSignInText = 92617;
        var status = Controls.Get<Label>("Text_Status");
        status.Owner.SetActive(type is VantorLoginType.Guest or VantorLoginType.VantorAccount);
        status.Text = Text(lastSignInText) + BindThirdAcountPanel.NameOf(type);
        if (type == VantorLoginType.Guest) // the skin highlights the button for game accounts
        {
            Controls.Get<Image>("Button_Bind_Vantor").Sprite = Theme.Current!.FindShape("button", "second");
            Controls.Get<Image>("Button_Bind_Device").Sprite = Theme.Current.FindShape("button", "action");
        }
    }

    private void On_SMT_PLATE_Relogin_Callback(int result, string? data)
    {
        Log.Info($"On_SMT_PLATE_Relogin_Callback {result}");
        if (result != 0)
        {
            ShowFailure(data);
            return;
        }
        CanClose = true;
        Close();
        SysMgr.GetInstance().Reload(ForceReload: true);
    }
}
