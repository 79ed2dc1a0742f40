namespace Vantor.SDK;

/// <summary>The panel that shows the current account and lets the player sign in to another one.</summary>
public sealed class VantorAccountSwitchingPanelBehaviour : VantorLoginPanelBehaviour
{
    public const string Skin = "VantorAccountSwitchingPanel";

    private const string _prefix = "VantorAccountUI.AccountSwitching.";
    private const int _maxButtons = 20;

    private VantorUserProfile _profile = new();
    private SceneObject[]? _buttons;

    /// <summary>Called when the player has closed the panel without switching the account.</summary>
    public Action? OnAccountSwitchUIClose { get; set; }

    /// <summary>Called when the player has left the panel with its back button, without switching the account.</summary>
    public Action? OnAccountSwitchUIBack { get; set; }

    /// <param name="types">The login types that the game offers.</param>
    /// <param name="profile">Profile of the current player.</param>
    public void ShowData(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        _profile = profile;
        Write(_prefix + "Title", Texts.GetString("Account_Switch_Title_Label"));
        Write(_prefix + "Desc.Text", Texts.GetString("Account_Switch_Tip_Label"));
        Write(_prefix + "VantorID.Current", profile.VantorID);
        Write(_prefix + "LoginType.Desc", Texts.GetString("Account_Login_Type"));
        Write(_prefix + "LoginType.Current", AccountHelper.LoginTypeName(Texts, profile.LoginType));
        CloseOnClick(_prefix + "Panel.Close", () => OnAccountSwitchUIClose?.Invoke());
        CloseOnClick(_prefix + "Panel.Back", () => OnAccountSwitchUIBack?.Invoke());
        _buttons ??= FindButtons();
        for (var i = 0; i < _buttons.Length; i++)
        {
            _buttons[i].SetActive(i < types.Count);
            if (i < types.Count)
            {
                SetUpLoginButton(_buttons[i].Name, types[i]);
                var isAlreadyGuest = types[i] == VantorLoginType.Guest && profile.LoginType == VantorLoginType.Guest;
                _buttons[i].GetComponent<Button>()!.Interactable = !isAlreadyGuest;
            }
        }
    }

    /// <summary>Finds the buttons for the login types. Buttons that the skin hides aren't used.</summary>
    private SceneObject[] FindButtons() =>
        [.. Enumerable.Range(1, _maxButtons).Select(static number => $"{_prefix}SwitchButton{number}").Select(Find).OfType<SceneObject>().Where(static button => button.ActiveSelf)];

    /// <summary>Signs the player in to the chosen account after a confirmation. If there is no such account, asks whether to create one.</summary>
    protected override async Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile)
    {
        var (error, signIn, result, operation) = await AccountHelper.SwitchLogin(type, profile, _profile);
        if (error.IsOccurred)
        {
            await LoginResult((error, null)); // shows the error
        }
        else if (!result.HasBound)
        {
            await ShowUnbindAlert(type, signIn);
        }
        else if (operation == SwitchOperationType.SameAsCurrent)
        {
            await VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), Texts.GetString("Account_Has_Logined"), hidesCancel: true);
        }
        // Unknow means that the current session has expired. VantorAccountReLoginPanelBehaviour is for that, so nothing happens here.
        else if (operation != SwitchOperationType.Unknow && await ShowAlertDialog(string.Format(Texts.GetString("Account_Login_Confirm_VantorID"), result.VantorID)))
        {
            await HandleLoginResult(await signIn.Login());
        }
    }
}
