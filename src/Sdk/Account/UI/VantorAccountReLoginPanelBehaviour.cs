namespace Vantor.SDK;

/// <summary>The panel to sign in again after a session has ended.</summary>
public sealed class VantorAccountReLoginPanelBehaviour : VantorLoginPanelBehaviour
{
    public const string Skin = "VantorAccountReLoginPanel";

    private const string _prefix = "VantorAccountUI.ReLogin.";
    private const string _otherTypesDialog = _prefix + "OtherLoginType.Selector.Shade";
    private const int _maxOthers = 6;

    /// <param name="profile">Contains the player's last login type.</param>
    /// <param name="types">The login types that the game offers.</param>
    public void Show(VantorUserProfile profile, IReadOnlyList<VantorLoginType> types)
    {
        Write(_prefix + "Tip.Txt", Texts.GetString("Account_Has_Expired_Tip"));
        Write(_prefix + "OtherLoginType.Label", Texts.GetString("Account_Other_Login_Method"));
        Write(_prefix + "Login.Titile", Texts.GetString("Account_Game_Login"));
        SetUpLoginButton(_prefix + "LastLoginTypeName", profile.LoginType);
        HideOtherDialog(); // the dialog with the other login types
        OnClick(_prefix + "OtherLoginType", ShowOtherDialog);
        OnClick(_prefix + "Panel.Close", HideOtherDialog);
        VantorLoginType[] otherTypes = [.. types.Where(type => type != profile.LoginType)];
        SceneObject[] buttons = [.. Enumerable.Range(1, _maxOthers).Select(static number => $"{_prefix}LoginType.{number}").Select(Find).OfType<SceneObject>()];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetActive(i < otherTypes.Length);
            if (i < otherTypes.Length)
            {
                SetUpLoginButton(buttons[i].Name, otherTypes[i]);
            }
        }
    }

    /// <summary>Finds a part of the skin. Logs its name, and whether it is missing.</summary>
    protected override SceneObject? Find(string name)
    {
        UniformLogger.Info(TAG, name);
        var part = base.Find(name);
        if (part == null)
        {
            UniformLogger.Info(TAG, $"transform not find {name}");
        }
        return part;
    }

    /// <summary>Called when the player selects a login type. Ignores types that this panel doesn't support.</summary>
    protected override Task HandleLoginButtonClickEvent(VantorLoginType type)
    {
        HideOtherDialog();
        return type is VantorLoginType.Guest or VantorLoginType.GooglePlus or VantorLoginType.GameCenter or VantorLoginType.Facebook
            or VantorLoginType.VantorAccount or VantorLoginType.Apple ? base.HandleLoginButtonClickEvent(type) : Task.CompletedTask;
    }

    /// <summary>Signs in with the selected login type. Asks the player first only if a new account must be created.</summary>
    protected override async Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile)
    {
        var signIn = VantorUnifromLoginScene.NewLoginScene(type, profile);
        var (error, result) = await signIn.CheckCandidate();
        if (error.IsOccurred)
        {
            await LoginResult((error, null)); // shows the error
        }
        else if (result.HasBound)
        {
            if (type is VantorLoginType.VantorAccount or VantorLoginType.Apple)
            {
                UniformLogger.Info(TAG, $"start {(type == VantorLoginType.Apple ? "Apple ID" : "VantorAccount")} login...");
            }
            await HandleLoginResult(await signIn.Login());
        }
        else
        {
            await ShowUnbindAlert(type, signIn);
        }
    }

    private void ShowOtherDialog() => Show(_otherTypesDialog, isShown: true);

    private void HideOtherDialog() => Show(_otherTypesDialog, isShown: false);
}
