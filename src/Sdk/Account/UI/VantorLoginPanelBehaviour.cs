namespace Vantor.SDK;

/// <summary>A panel with ways to sign in. It stays until its host closes it.</summary>
public abstract class VantorLoginPanelBehaviour : VantorScreen
{
    /// <summary>Lets the player prove an account that neither the device nor the maker can prove. Null for those, and if he thinks better of it.</summary>
    public Func<VantorLoginType, Task<VantorThirdPartyAuthorizationProfile?>>? OnRequireLogin { get; set; }

    /// <summary>The host hears the new session, or why there is none, which the player has read then.</summary>
    public Action<VantorError, VantorSession?>? LoginListener { get; set; }

    /// <summary>The player has shown who he is.</summary>
    protected abstract Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile);

    protected void Offer(string button, VantorLoginType type)
    {
        Write(button, AccountHelper.LoginTypeName(Texts, type));
        ShowIcon(button, type switch
        {
            VantorLoginType.GooglePlus or VantorLoginType.Amazon or VantorLoginType.VK => "Google",
            VantorLoginType.GameCenter => "GamepadVariant",
            VantorLoginType.Facebook => "Facebook",
            VantorLoginType.Wechat => "Wechat",
            VantorLoginType.Twitter => "Twitter",
            VantorLoginType.Line => "MessageText",
            VantorLoginType.Instagram => "Instagram",
            VantorLoginType.VantorAccount => "AccountCircle",
            VantorLoginType.Apple => "Apple",
            _ => "Cellphone",
        });
        OnClick(button, () => HandleLoginButtonClickEvent(type).Forget());
    }

    protected static Task<bool> ShowAlertDialog(string question) => VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), question);

    /// <summary>There is no account yet for what the player has shown.</summary>
    protected async Task ShowUnbindAlert(VantorLoginType type, VantorLoginSceneBase scene)
    {
        if (await ShowAlertDialog(Texts.GetString(type switch
        {
            VantorLoginType.Guest => "Account_Device_Has_Not_Bind",
            VantorLoginType.VantorAccount => "Account_VantorAccount_Has_Not_Bind",
            _ => "Account_Third_Has_Not_Bind",
        })))
        {
            await HandleLoginResult(await scene.CreateAndLogin());
        }
    }

    protected virtual async Task HandleLoginButtonClickEvent(VantorLoginType type)
    {
        const string noProof = "115401";
        var provesItself = type is VantorLoginType.Guest or VantorLoginType.VantorAccount or VantorLoginType.Apple;
        var profile = OnRequireLogin == null ? null : await OnRequireLogin(type);
        if (profile == null && !provesItself)
        {
            await TellFailure(new(noProof));
            return;
        }
        await OnTokenChanged(type, profile);
    }

    protected Task HandleLoginResult((VantorError Error, VantorSession? Session) answer)
    {
        UniformLogger.Info(TAG, $"HandleLoginResult:{answer.Error.IsOccurred}");
        return LoginResult(answer);
    }

    protected async Task LoginResult((VantorError Error, VantorSession? Session) answer)
    {
        if (answer.Error.IsOccurred)
        {
            await TellFailure(answer.Error);
        }
        LoginListener?.Invoke(answer.Error, answer.Session);
    }

    /// <param name="icon">Of the icon set.</param>
    private void ShowIcon(string button, string icon)
    {
        var owner = Find(button);
        if (owner != null && owner.Transform.Find("Icon") is var place && place != null)
        {
            place.GetComponent<Image>()!.Sprite = Theme.Current!.FindIcon(icon);
        }
    }

    private static Task TellFailure(VantorError error) =>
        VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString("Account_Fail_Login"), errorCode: error.GetReadableUniqueCode(), hidesClose: true);
}
