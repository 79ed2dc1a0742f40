namespace Vantor.SDK;

/// <summary>
/// The panel of the player's account. It shows with which login types the player can sign in, and lets the player add more. The caller
/// carries out the changes.
/// </summary>
public sealed class VantorProfileManagementPanelBehaviour : VantorScreen
{
    public const string Skin = "VantorProfileManagementPanel";

    private const string _tag = nameof(VantorProfileManagementPanelBehaviour);
    private const string _prefix = "VantorAccountUI.ProfileManagement.";
    private const string _realName = _prefix + "RealName";
    private const string _realNameState = _realName + ".State";

    private SceneObject? _template;

    /// <summary>Called when the player wants to link a login of this type to the account.</summary>
    public Action<VantorLoginType>? OnBindClick { get; set; }

    public Action? OnAccountSwitchClick { get; set; }

    /// <summary>Called when the player wants to verify their real name. If it is null, the panel only says whether the name is verified.</summary>
    public Action? OnRealNameClick { get; set; }

    /// <param name="types">The login types that the game offers.</param>
    public void Show(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        UniformLogger.Info(_tag, "Show");
        Write(_prefix + "Title", Texts.GetString("Account_Manager_Title_Lable"));
        Write(_prefix + "LoginType.Label", Texts.GetString("Account_Login_Type"));
        Write(_prefix + "Switch", Texts.GetString("Account_Switch_Title_Label"));
        Write(_prefix + "Security.Level.Text", Texts.GetString("Account_UnSafe"));
        Write(_prefix + "Security.Level.Tip", Texts.GetString("Account_UnSafe_Notice_Tip"));
        OnClick(_prefix + "Panel.Close", () =>
        {
            UniformLogger.Info(_tag, "OnClose");
            Close();
        });
        OnClick(_prefix + "Switch", () => OnAccountSwitchClick?.Invoke());
        OnClick(_realName, () =>
        {
            UniformLogger.Info(_tag, "OnRealName");
            OnRealNameClick?.Invoke();
        });
        UpdateView(types, profile);
    }

    /// <summary>Updates the panel after the account has changed.</summary>
    public void UpdateView(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        Write(_prefix + "VantorID.Value", profile.VantorID);
        Write(_prefix + "LoginType.Value", AccountHelper.LoginTypeName(Texts, profile.LoginType));
        var isSafe = AccountHelper.IsSafe(types, profile);
        UniformLogger.Info(_tag, $"isSafe{isSafe}");
        Show(_prefix + "Security.Level", !isSafe);
        ShowRealName(profile.RealNameVerificationState == VantorRealNameVerificationState.Authorized);
        ShowBindings(types, profile);
    }

    public void HideRealnameState()
    {
        Show(_realName, false);
        Show(_realNameState, false);
    }

    /// <summary>Sets the template for the list's rows; by default, it is the first row. Call this once, before the panel is shown: later calls do nothing.</summary>
    public void SetBindItemTemplate(SceneObject template)
    {
        if (_template == null)
        {
            _template = template;
        }
    }

    private void ShowRealName(bool isVerified)
    {
        if (!VantorConfigurationManager.Configuration.InMainlandChina)
        {
            HideRealnameState();
            return;
        }
        var canVerify = !isVerified && OnRealNameClick != null;
        var text = Texts.GetString(isVerified ? "Account_RealName_Auth" : "Account_RealName_UnAuth");
        Show(_realName, canVerify);
        Show(_realNameState, !canVerify);
        Write(_realName, text);
        Write(_realNameState, text);
    }

    /// <summary>Shows a row for each login type. The first row of the list stays hidden, because it is the default template.</summary>
    private void ShowBindings(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        var list = Find(_prefix + "Binds.Content")!.Transform;
        SetBindItemTemplate(list.Child(0).Owner);
        list.Child(0).Owner.SetActive(false);
        for (var i = list.ChildCount - 1; i > 0; i--)
        {
            Destroy(list.Child(i).Owner);
        }
        foreach (var type in types)
        {
            var row = SceneObject.Instantiate(_template!, list);
            row.SetActive(true);
            row.AddComponent<BindItemBehaviour>().Render(type, profile, () => OnBindClick?.Invoke(type));
        }
    }
}
