namespace Vantor.SDK;

/// <summary>Who the player is, and the ways to go on as somebody else.</summary>
public sealed class VantorAccountSwitchingPanelBehaviour : VantorScreen
{
    private const string _prefix = "VantorAccountUI.AccountSwitching.";
    private const int _mostButtons = 20;

    private readonly TaskCompletionSource<VantorSession?> _result = new();

    /// <returns>Null if the player stays who he is.</returns>
    public Task<VantorSession?> ShowData(IReadOnlyList<VantorLoginType> types, VantorSession current)
    {
        Write(_prefix + "Title", Texts.GetString("Account_Switch_Title_Label"));
        Write(_prefix + "Desc.Text", Texts.GetString("Account_Switch_Tip_Label"));
        Write(_prefix + "VantorID.Current", current.VantorID);
        Write(_prefix + "LoginType.Desc", Texts.GetString("Account_Login_Type"));
        Write(_prefix + "LoginType.Current", AccountHelper.LoginTypeName(Texts, current.LoginType));
        OnClick(_prefix + "Panel.Close", () => End(null));
        OnClick(_prefix + "Panel.Back", () => End(null));
        SceneObject[] buttons = [.. Enumerable.Range(1, _mostButtons).Select(static number => $"{_prefix}SwitchButton{number}").Select(Find).OfType<SceneObject>()];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetActive(i < types.Count);
            if (i < types.Count)
            {
                Offer(buttons[i], types[i], isUsed: types[i] == VantorLoginType.Guest && current.LoginType == VantorLoginType.Guest);
            }
        }
        return _result.Task;
    }

    private void Offer(SceneObject button, VantorLoginType type, bool isUsed)
    {
        Write(button.Name, AccountHelper.LoginTypeName(Texts, type));
        button.GetComponent<Button>()!.Interactable = !isUsed;
        OnClick(button.Name, () => SignIn(type).Forget());
    }

    private async Task SignIn(VantorLoginType type)
    {
        if (await AccountSwitch.SwitchLogin(type, isBack: false) is { } session)
        {
            End(session);
        }
    }

    private void End(VantorSession? session)
    {
        Close();
        _result.TrySetResult(session);
    }
}
