namespace Vantor.UI.Account;

/// <summary>The panel for switching to an account of the publisher or to this device's guest account.</summary>
public sealed class SwitchAccountPanel : UIBase_Info
{
    private const int _isCurrentText = 92610;
    private const int _failedText = 92607;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SwitchBindPanel.Prefab.SwitchBindPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        const int titleText = 678101;
        const int commentText = 678102;
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        this.HearResult(SysMessageTypes.SMT_PLATE_SwitchVantor_Callback, On_SMT_PLATE_SwitchVantor_Callback);
        this.HearResult(SysMessageTypes.SMT_PLATE_SwitchFB_Callback, On_SMT_PLATE_SwitchFB_Callback);
        this.HearResult(SysMessageTypes.SMT_PLATE_SwitchDevice_Callback, On_SMT_PLATE_SwitchDevice_Callback);
        CloseWith("Btn_Close");
        Controls.Get<Label>("Text_Title").Text = Text(titleText);
        Controls.Get<Label>("Text_Comment").Text = Text(commentText);
        Controls.Get("Text_Status").SetActive(false);
        Controls.OnClick("Button_Bind_Vantor", platform.SwitchLoginByVantorAccount);
        Controls.OnClick("Button_Bind_FB", platform.SwitchLoginByFacebookAccount); // hidden by the skin, because the game has no sign-in with Facebook
        Controls.OnClick("Button_Bind_Device", platform.SwitchLoginByGuest);
    }

    /// <summary>Disables the button for this device's account, because the player already uses it.</summary>
    public void HideDevice()
    {
        Controls.Get<Button>("Button_Bind_Device").Interactable = false;
        Controls.Get("Button_Bind_Device").SetGrey(true);
    }

    // Each way to sign in has its own result codes. Nothing sends 0 (success) yet: after a successful switch, PlatformCorner reloads the game.
    private void On_SMT_PLATE_SwitchVantor_Callback(int result)
    {
        const int cannotBeUsedText = 92609;
        var refusalText = result switch
        {
            3 or 4 => _isCurrentText,
            2 => cannotBeUsedText,
            _ => _failedText,
        };
        FinishSwitch("On_SMT_PLATE_SwitchVantor_Callback ", result, refusalText);
    }

    private void On_SMT_PLATE_SwitchFB_Callback(int result) => FinishSwitch("On_SMT_PLATE_SwitchFB_Callback ", result, result is 5 or 6 ? _isCurrentText : _failedText);

    private void On_SMT_PLATE_SwitchDevice_Callback(int result)
    {
        const int deviceIsCurrentText = 93011;
        const int failedResult = 3;
        if (result is 0 or 5 or 6) // 5 or 6: the player already uses this device's account
        {
            FinishSwitch("On_SMT_PLATE_SwitchDevice_Callback ", result, deviceIsCurrentText);
            return;
        }
        Log.Info($"On_SMT_PLATE_SwitchDevice_Callback..{result}");
        ReloginPanel.Open(); // the check has failed or this device has no account, so the player chooses how to sign in
        if (result == failedResult)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(_failedText));
        }
    }

    /// <summary>Loads the game with the new account; if the switch has failed, shows the reason.</summary>
    private void FinishSwitch(string log, int result, int refusalText)
    {
        if (result != 0)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(refusalText));
            return;
        }
        Close();
        Log.Info(log);
        SysMgr.GetInstance().Reload(ForceReload: false);
    }
}
