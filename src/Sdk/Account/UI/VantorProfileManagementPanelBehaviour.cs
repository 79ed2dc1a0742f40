namespace Vantor.SDK;

/// <summary>The player's account: by what it can be entered, and what could still be added.</summary>
public sealed class VantorProfileManagementPanelBehaviour : VantorScreen
{
    private const string _prefix = "VantorAccountUI.ProfileManagement.";

    private IReadOnlyList<VantorLoginType> _types = [];
    private SceneObject? _template;

    public void UpdateView(IReadOnlyList<VantorLoginType> types, VantorUserProfile profile)
    {
        _types = types;
        Write(_prefix + "Title", Texts.GetString("Account_Manager_Title_Lable"));
        Write(_prefix + "VantorID.Value", profile.VantorID);
        Write(_prefix + "LoginType.Label", Texts.GetString("Account_Login_Type"));
        Write(_prefix + "LoginType.Value", AccountHelper.LoginTypeName(Texts, profile.LoginType));
        Write(_prefix + "Switch", Texts.GetString("Account_Switch_Title_Label"));
        Write(_prefix + "Security.Level.Text", Texts.GetString("Account_UnSafe"));
        Write(_prefix + "Security.Level.Tip", Texts.GetString("Account_UnSafe_Notice_Tip"));
        ShowRealName(profile);
        OnClick(_prefix + "Panel.Close", Close);
        OnClick(_prefix + "Switch", () => ModulesManager.ShareInstance.Get<VantorAccountUI>().ShowSwitching().Forget());
        ShowBindings(profile);
    }

    private void ShowRealName(VantorUserProfile profile)
    {
        const string button = _prefix + "RealName";
        const string state = button + ".State";
        var isKnown = profile.RealNameVerificationState == VantorRealNameVerificationState.Authorized;
        var canAsk = !isKnown && Game.Phone.HasRealNamePanel;
        var text = Texts.GetString(isKnown ? "Account_RealName_Auth" : "Account_RealName_UnAuth");
        Show(button, VantorConfigurationManager.Configuration.InMainlandChina && canAsk);
        Show(state, VantorConfigurationManager.Configuration.InMainlandChina && !canAsk);
        Write(button, text);
        Write(state, text);
        OnClick(button, () => AskForRealName(profile).Forget());
    }

    private async Task AskForRealName(VantorUserProfile profile)
    {
        var papers = ModulesManager.ShareInstance.Get<VantorRealNameVerification>();
        await papers.ShowPanel();
        if ((await papers.RequestState()).Result is { } result && this != null)
        {
            profile.RealNameVerificationState = result.State;
            ShowRealName(profile);
        }
    }

    /// <summary>The template is the list's first row, and stays hidden.</summary>
    private void ShowBindings(VantorUserProfile profile)
    {
        Show(_prefix + "Security.Level", !AccountHelper.IsSafe(_types, profile));
        var list = Find(_prefix + "Binds.Content")!.Transform;
        if (_template == null)
        {
            _template = list.Child(0).Owner;
        }
        _template.SetActive(false);
        for (var i = list.ChildCount - 1; i > 0; i--)
        {
            Destroy(list.Child(i).Owner);
        }
        foreach (var type in _types)
        {
            var row = SceneObject.Instantiate(_template, list);
            row.SetActive(true);
            row.AddComponent<BindItemBehaviour>().Render(type, profile, () => Bind(type).Forget());
        }
    }

    private async Task Bind(VantorLoginType type)
    {
        var guideline = ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();
        var (error, _) = await guideline.Bind(type);
        if (error.IsOccurred && error.Code != VantorAccountLoginManager.Cancelled)
        {
            var label = Texts.GetString("Common_Error_Label");
            await VantorCommonErrorDialog.ShowDialog(label, label, errorCode: error.GetReadableUniqueCode(), hidesClose: true);
        }
        else if (error.IsNone && (await guideline.LoadUser()).Profile is { } profile && this != null)
        {
            ShowBindings(profile);
        }
    }
}
