namespace Vantor.SDK;

/// <summary>Who the player is, and the ways to go on as somebody else.</summary>
public sealed class VantorAccountSwitchingPanelBehaviour : VantorLoginPanelBehaviour
{
    public const string Skin = "VantorAccountSwitchingPanel";

    private const string _prefix = "VantorAccountUI.AccountSwitching.";
    private const int _mostButtons = 20;

    private VantorUserProfile _profile = new();
    private SceneObject[]? _buttons;

    /// <summary>The player stays who he is.</summary>
    public Action? OnAccountSwitchUIClose { get; set; }

    /// <summary>Likewise, and wants to be where he came from.</summary>
    public Action? OnAccountSwitchUIBack { get; set; }

    /// <param name="types">What the game offers.</param>
    /// <param name="profile">Who plays.</param>
    public void ShowData(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        _profile = profile;
        Write(_prefix + "Title", Texts.GetString("Account_Switch_Title_Label"));
        Write(_prefix + "Desc.Text", Texts.GetString("Account_Switch_Tip_Label"));
        Write(_prefix + "VantorID.Current", profile.VantorID);
        Write(_prefix + "LoginType.Desc", Texts.GetString("Account_Login_Type"));
        Write(_prefix + "LoginType.Current", AccountHelper.LoginTypeName(Texts, profile.LoginType));
        CloseWith(_prefix + "Panel.Close", () => OnAccountSwitchUIClose?.Invoke());
        CloseWith(_prefix + "Panel.Back", () => OnAccountSwitchUIBack?.Invoke());
        _buttons ??= FindButtons();
        for (var i = 0; i < _buttons.Length; i++)
        {
            _buttons[i].SetActive(i < types.Count);
            if (i < types.Count)
            {
                Offer(_buttons[i].Name, types[i]);
                _buttons[i].GetComponent<Button>()!.Interactable = types[i] != VantorLoginType.Guest || profile.LoginType != VantorLoginType.Guest;
            }
        }
    }

    /// <summary>Those that the skin hides aren't meant for this.</summary>
    private SceneObject[] FindButtons() =>
        [.. Enumerable.Range(1, _mostButtons).Select(static number => $"{_prefix}SwitchButton{number}").Select(Find).OfType<SceneObject>().Where(static button => button.ActiveSelf)];

    /// <summary>Whose session has ended hears nothing: his host knows, and leads him back.</summary>
    protected override async Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile)
    {
        var (error, scene, result, operation) = await AccountHelper.SwitchLogin(type, profile, _profile);
        if (error.IsOccurred)
        {
            await LoginResult((error, null));
        }
        else if (!result.HasBound)
        {
            await ShowUnbindAlert(type, scene);
        }
        else if (operation == SwitchOperationType.SameAsCurrent)
        {
            await VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), Texts.GetString("Account_Has_Logined"), hidesClose: true);
        }
        else if (operation != SwitchOperationType.Unknow && await ShowAlertDialog(string.Format(Texts.GetString("Account_Login_Confirm_VantorID"), result.VantorID)))
        {
            await HandleLoginResult(await scene.Login());
        }
    }
}
