namespace Vantor.SDK;

/// <summary>The way back after a session has ended: as last time, or in one of up to six other ways. It stays until the player is in.</summary>
public sealed class VantorAccountReLoginPanelBehaviour : VantorScreen
{
    private const string _prefix = "VantorAccountUI.ReLogin.";
    private const string _selector = _prefix + "OtherLoginType.Selector.Shade";
    private const int _mostOthers = 6;

    private readonly TaskCompletionSource<VantorSession> _result = new();

    /// <param name="last">How the player signed in last time.</param>
    public Task<VantorSession> Show(VantorLoginType last, IReadOnlyList<VantorLoginType> types)
    {
        Write(_prefix + "Tip.Txt", Texts.GetString("Account_Has_Expired_Tip"));
        Write(_prefix + "OtherLoginType.Label", Texts.GetString("Account_Other_Login_Method"));
        Write(_prefix + "Login.Titile", Texts.GetString("Account_Game_Login"));
        Offer(_prefix + "LastLoginTypeName", last);
        Show(_selector, false);
        OnClick(_prefix + "OtherLoginType", () => Show(_selector, true));
        OnClick(_prefix + "Panel.Close", () => Show(_selector, false));
        VantorLoginType[] others = [.. types.Where(type => type != last)];
        for (var i = 0; i < _mostOthers; i++)
        {
            var button = $"{_prefix}LoginType.{i + 1}";
            Show(button, i < others.Length);
            if (i < others.Length)
            {
                Offer(button, others[i]);
            }
        }
        return _result.Task;
    }

    private void Offer(string button, VantorLoginType type)
    {
        Write(button, AccountHelper.LoginTypeName(Texts, type));
        OnClick(button, () => SignIn(type).Forget());
    }

    private async Task SignIn(VantorLoginType type)
    {
        Show(_selector, false);
        if (await AccountSwitch.SwitchLogin(type, isBack: true) is { } session)
        {
            Close();
            _result.TrySetResult(session);
        }
    }
}
