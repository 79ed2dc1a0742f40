namespace Vantor.SDK;

/// <summary>Base class of the panels in which the player signs in. The code that opens a panel must close it after the player has signed in.</summary>
public abstract class VantorLoginPanelBehaviour : VantorScreen
{
    /// <summary>Asks the player to sign in to a third-party account. Returns null for all other login types, and if the player cancels.</summary>
    public Func<VantorLoginType, Task<VantorThirdPartyAuthorizationProfile?>>? OnRequireLogin { get; set; }

    /// <summary>Called with the new session, or with an error that the player has already seen. A cancelled login may end without a call.</summary>
    public Action<VantorError, VantorSession?>? LoginListener { get; set; }

    /// <summary>Continues a login after the player has selected its type and, for a third-party account, has given the credentials.</summary>
    /// <param name="profile">Credentials of a third-party account; null for the device, for Apple, and for an account of the publisher.</param>
    protected abstract Task OnTokenChanged(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile);

    /// <summary>Gives a button the name and icon of a login type. A click on it signs the player in.</summary>
    protected void SetUpLoginButton(string button, VantorLoginType type)
    {
        Write(button, AccountHelper.LoginTypeName(Texts, type));
        ShowIcon(button, type switch
        {
            VantorLoginType.GooglePlus or VantorLoginType.Amazon or VantorLoginType.VK => "Google", // the last two have no icon of their own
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

    /// <summary>Asks the player a question. Returns whether the player agrees.</summary>
    protected static Task<bool> ShowAlertDialog(string question) => VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), question);

    /// <summary>
    /// Tells the player that there is no account for this login yet, and asks whether to create one. If the player agrees, creates it and signs in.
    /// </summary>
    protected async Task ShowUnbindAlert(VantorLoginType type, VantorLoginSceneBase signIn)
    {
        if (await ShowAlertDialog(Texts.GetString(type switch
        {
            VantorLoginType.Guest => "Account_Device_Has_Not_Bind",
            VantorLoginType.VantorAccount => "Account_VantorAccount_Has_Not_Bind",
            _ => "Account_Third_Has_Not_Bind",
        })))
        {
            await HandleLoginResult(await signIn.CreateAndLogin());
        }
    }

    protected virtual async Task HandleLoginButtonClickEvent(VantorLoginType type)
    {
        const string noCredentials = "115401";
        var needsProfile = type is not (VantorLoginType.Guest or VantorLoginType.VantorAccount or VantorLoginType.Apple);
        var profile = OnRequireLogin == null ? null : await OnRequireLogin(type);
        if (profile == null && needsProfile)
        {
            await ShowFailure(new(noCredentials));
            return;
        }
        await OnTokenChanged(type, profile);
    }

    /// <summary>Shows the error of a login, if there is one, and passes the result to <see cref="LoginListener"/>. Also logs whether there is an error.</summary>
    protected Task HandleLoginResult((VantorError Error, VantorSession? Session) answer)
    {
        UniformLogger.Info(TAG, $"HandleLoginResult:{answer.Error.IsOccurred}");
        return LoginResult(answer);
    }

    /// <summary>Shows the error of a login, if there is one, and passes the result to <see cref="LoginListener"/>.</summary>
    protected async Task LoginResult((VantorError Error, VantorSession? Session) answer)
    {
        if (answer.Error.IsOccurred)
        {
            await ShowFailure(answer.Error);
        }
        LoginListener?.Invoke(answer.Error, answer.Session);
    }

    /// <param name="icon">Name of the icon in the icon set.</param>
    private void ShowIcon(string button, string icon)
    {
        var owner = Find(button);
        if (owner != null && owner.Transform.Find("Icon") is var picture && picture != null)
        {
            picture.GetComponent<Image>()!.Sprite = Theme.Current!.FindIcon(icon);
        }
    }

    private static Task ShowFailure(VantorError error) =>
        VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString("Account_Fail_Login"), errorCode: error.GetReadableUniqueCode(), hidesCancel: true);
}
