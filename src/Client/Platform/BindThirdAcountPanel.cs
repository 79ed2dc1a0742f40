using Vantor.SDK;
using Vantor.Sys.Guide;

namespace Vantor.UI.Account;

/// <summary>The panel for securing the player's account by linking it to another one, and for switching accounts.</summary>
public sealed class BindThirdAcountPanel : UIBase_Info
{
    /// <summary>Number of answers to a request for the account's linked logins: one about an account of the publisher, one about a Facebook account.</summary>
    private const int _answerCount = 2;

    private const int _publisherAccountText = 92612;
    private const int _deviceAccountText = 92057;

    /// <summary>Whether an account of the publisher is linked as a login. True until the platform has answered, so that no warning is shown before.</summary>
    private bool _BindVantor = true;

    /// <summary>Whether a Facebook account is linked as a login.</summary>
    private bool _BindFB;

    /// <summary>Whether the platform has answered, so that <see cref="_BindVantor"/> is known.</summary>
    private bool _hasBindStatus;

    /// <summary>Number of answers received since the last request for the linked logins.</summary>
    private int _BindStatus;
    private WaitingPanel? _WaitingPanel;

    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    /// <summary>Returns the name of a login type, as players see it.</summary>
    public static string NameOf(VantorLoginType type) => Text(type == VantorLoginType.VantorAccount ? _publisherAccountText : _deviceAccountText);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.BindThirdAcountPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        this.Hear<string?>(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, ShowVantorBinding);
        this.Hear<string?>(SysMessageTypes.SMT_PLATE_BindStatus_FB, UpdateFacebookBinding);
        this.HearResult(SysMessageTypes.SMT_PLATE_BindVantor_Callback, ShowVantorBindResult);
        this.HearResult(SysMessageTypes.SMT_PLATE_BindFB_Callback, ShowFacebookBindResult);
        CloseWith("Btn_Close");
        Controls.Get<Label>("Text_VantorID").Text = $"{PlayerSys.OwnId}";
        Controls.Get<Label>("Text_Gift").Text = $"+{GlobalInfo.AccountBindingAward}";
        Controls.OnClick("Button_Bind_Vantor", () =>
        {
            if (!_BindVantor)
            {
                Platform.BindByVantorAccount();
            }
        });
        Controls.OnClick("Button_Bind_FB", () =>
        {
            if (!_BindFB)
            {
                Platform.BindFacebook();
            }
        });
        Controls.OnClick("Button_Switch", OnButton_SwitchClick);
        SetBindButton("Button_BindDevice", showsText: true, "");
        ShowSafeComment();
        RefreshButton();
    }

    public override void OnClosed()
    {
        base.OnClosed();
        EndWaiting();
    }

    /// <summary>Asks the platform which logins are linked, and hides the buttons for linking until the answer.</summary>
    private void RefreshButton()
    {
        if (_WaitingPanel == null)
        {
            _WaitingPanel = UIMgr.instance.OpenPanel<WaitingPanel>();
        }
        _BindStatus = 0; // no answers yet
        Controls.Get("Button_Bind_Vantor").SetActive(false);
        Controls.Get("Button_Bind_FB").SetActive(false);
        Platform.RequestBindStatus();
    }

    /// <summary>Shows a text and a check mark in a row, or instead a button for linking the login.</summary>
    private void SetBindButton(string row, bool showsText, string text)
    {
        Log.Info($"SetBindButton {showsText} BindName{text}");
        var controls = Controls.Get(row).Controls();
        controls.Get("Text_Value").SetActive(showsText);
        controls.Get<Label>("Text_Value").Text = text;
        controls.Get("Image_Bound").SetActive(showsText);
        controls.Get("GO_Bind").SetActive(!showsText);
    }

    /// <param name="result">1 if an account of the publisher is linked, 0 if not, negative if the platform can't be reached.</param>
    /// <param name="name">The account's name. If the platform can't be reached, a code for the help desk.</param>
    private void ShowVantorBinding(int result, string? name)
    {
        const int accountNotReachedText = 678125;
        if (result < 0)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(accountNotReachedText, $"{name}"));
            Close();
            return;
        }
        CountAnswer();
        (_BindVantor, _hasBindStatus) = (result == 1, true);
        ShowSafeComment();
        Controls.Get("Button_Bind_Vantor").SetActive(true);
        SetBindButton("Button_Bind_Vantor", _BindVantor, name ?? "");
        ShowAccount();
    }

    /// <summary>Updates the row for Facebook accounts. The row stays hidden, because such accounts can't be linked at present.</summary>
    private void UpdateFacebookBinding(int result, string? name)
    {
        CountAnswer();
        _BindFB = result == 1;
        ShowSafeComment();
        SetBindButton("Button_Bind_FB", _BindFB, _BindFB ? name ?? "" : "");
    }

    private void CountAnswer()
    {
        if (++_BindStatus == _answerCount)
        {
            EndWaiting();
        }
    }

    private void EndWaiting()
    {
        if (_WaitingPanel != null)
        {
            _WaitingPanel.Close();
            _WaitingPanel = null;
        }
    }

    /// <summary>Shows whether the account is safe. Warns players whose account is linked to this device only.</summary>
    private void ShowSafeComment()
    {
        Controls.Get("Text_Class").SetActive(!_BindVantor && !_BindFB); // the title of the warning
        Controls.Get("Text_Comment").SetActive(!_BindVantor && !_BindFB);
        Controls.Get("GO_Gift").SetActive(!_BindVantor && !GuideSys.GetInstance().CheckAccountBindReward());
        Controls.Get("GO_Safe").SetActive(_BindVantor && _hasBindStatus);
    }

    /// <summary>Shows whether the account is linked to this device, and how the player has signed in.</summary>
    private void ShowAccount()
    {
        const int linkedToThisDeviceText = 93052;
        const int linkedToAnotherDeviceText = 93053;
        const int notLinkedText = 92087;
        var state = Platform.GetGuestBindState();
        SetBindButton("Button_BindDevice", showsText: true, state switch
        {
            GuestBindState.BIND_CURRENT_DEVICE => Text(linkedToThisDeviceText),
            GuestBindState.BIND_NO_CURRENT_DEVICE => Text(linkedToAnotherDeviceText),
            _ => $"<color=#A9B5D6>{Text(notLinkedText)}</color>", // grey: in green, it would look like a linked login
        });
        Controls.Get("Button_BindDevice").Controls().Get("Image_Bound").SetActive(state == GuestBindState.BIND_CURRENT_DEVICE);
        Controls.Get<Label>("Text_VantorID").Text = $"{PlayerSys.OwnId}<Color=#7ceaa1>({NameOf(Platform.GetLoginType())})</Color>";
    }

    /// <param name="result">0 if the account was linked, 1 if it belongs to another player, another value for a failure.</param>
    private void ShowVantorBindResult(int result)
    {
        const int alreadyLinkedText = 92602;
        const int failedText = 92603;
        if (result == 0)
        {
            RefreshButton();
        }
        else if (result == 1)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(alreadyLinkedText));
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(failedText), "", static () => SysMgr.GetInstance().Reload(ForceReload: false));
        }
    }

    /// <param name="result">0 if the account was linked, 1 if it belongs to another player, 2 for a failure. Other values are ignored.</param>
    private void ShowFacebookBindResult(int result)
    {
        const int alreadyLinkedText = 92604;
        const int failedText = 92605;
        if (result == 0)
        {
            RefreshButton();
        }
        else if (result is 1 or 2)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(result == 1 ? alreadyLinkedText : failedText));
        }
    }

    private void OnButton_SwitchClick()
    {
        var panel = UIMgr.instance.OpenPanel<SwitchAccountPanel>();
        if (Platform.GetLoginType() == VantorLoginType.Guest)
        {
            panel.HideDevice();
        }
    }
}
