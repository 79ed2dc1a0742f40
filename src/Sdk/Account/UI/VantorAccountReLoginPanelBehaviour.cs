namespace Vantor.SDK;

/// <summary>The way back after a session has ended: as last time, or in one of up to six other ways.</summary>
public sealed class VantorAccountReLoginPanelBehaviour : VantorLoginPanelBehaviour
{
    public const string Skin = "VantorAccountReLoginPanel";

    private const string _prefix = "VantorAccountUI.ReLogin.";
    private const string _selector = _prefix + "OtherLoginType.Selector.Shade";
    private const int _mostOthers = 6;

    /// <param name="profile">How the player signed in last time.</param>
    /// <param name="types">What the game offers.</param>
    public void Show(VantorUserProfile profile, IReadOnlyList<VantorLoginType> types)
    {
        Write(_prefix + "Tip.Txt", Texts.GetString("Account_Has_Expired_Tip"));
        Write(_prefix + "OtherLoginType.Label", Texts.GetString("Account_Other_Login_Method"));
        Write(_prefix + "Login.Titile", Texts.GetString("Account_Game_Login"));
        Offer(_prefix + "LastLoginTypeName", profile.LoginType);
        HideOtherDialog();
        OnClick(_prefix + "OtherLoginType", ShowOtherDialog);
        OnClick(_prefix + "Panel.Close", HideOtherDialog);
        VantorLoginType[] others = [.. types.Where(type => type != profile.LoginType)];
        SceneObject[] buttons = [.. Enumerable.Range(1, _mostOthers).Select(static number => $"{_prefix}LoginType.{number}").Select(Find).OfType<SceneObject>()];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetActive(i < others.Length);
            if (i < others.Length)
            {
                Offer(buttons[i].Name, others[i]);
            }
        }
    }

    /// <summary>The log has what the skin lacks.</summary>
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

    /// <summary>Other kinds lead nowhere from here.</summary>
    protected override Task HandleLoginButtonClickEvent(VantorLoginType type)
    {
        HideOtherDialog();
        return type is VantorLoginType.Guest or VantorLoginType.GooglePlus or VantorLoginType.GameCenter or VantorLoginType.Facebook
            or VantorLoginType.VantorAccount or VantorLoginType.Apple ? base.HandleLoginButtonClickEvent(type) : Task.CompletedTask;
    }

    /// <summary>Nobody is asked whether he wants his account back.</summary>
    protected override async Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile)
    {
        var scene = VantorUnifromLoginScene.NewLoginScene(type, profile);
        var (error, result) = await scene.CheckCandidate();
        if (error.IsOccurred)
        {
            await LoginResult((error, null));
        }
        else if (result.HasBound)
        {
            if (type is VantorLoginType.VantorAccount or VantorLoginType.Apple)
            {
                UniformLogger.Info(TAG, $"start {(type == VantorLoginType.Apple ? "Apple ID" : "VantorAccount")} login...");
            }
            await HandleLoginResult(await scene.Login());
        }
        else
        {
            await ShowUnbindAlert(type, scene);
        }
    }

    private void ShowOtherDialog() => Show(_selector, true);

    private void HideOtherDialog() => Show(_selector, false);
}
