using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>The panel for signing in with the name of an account, without a password. The game uses it for accounts of the publisher.</summary>
public sealed class VantorVirtualPlatformAccountsBehaviour : UIBase_Input
{
    private readonly TaskCompletionSource<string?> _answer = new();
    private InputField _name = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SwitchBindPanel.Prefab.PassportPanel_prefab;

    public override void OnCreate()
    {
        _name = Controls.Get<InputField>("InputField_Account");
        _name.Submitted.Add(_ => SignIn());
        Controls.OnClick("OK", SignIn);
        CloseWith("Close");
    }

    /// <summary>Selects the whole name, so that typing replaces it.</summary>
    public override void OnShowed()
    {
        _name.Focus();
        _name.Select(0, _name.Text.Length);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _answer.TrySetResult(null);
    }

    /// <summary>Asks the player for an account. Returns its name; null if the player closes the panel.</summary>
    /// <param name="mockType">The kind of account, such as "facebook", which decides the title.</param>
    /// <param name="accounts">Accounts to choose from, the most likely one first.</param>
    public Task<string?> Show(string mockType, IReadOnlyList<string> accounts)
    {
        UniformLogger.Info(nameof(VantorVirtualPlatformAccountsBehaviour), "Show");
        var type = Controls.Get<Label>("Type");
        type.Text = mockType switch // 登录 means "sign in"
        {
            "googleplus" => "Google 登录", // "Sign in with Google"
            "applegamecenter" => "GameCenter 登录",
            "facebook" => "Facebook 登录",
            _ => type.Text,
        };
        var list = Controls.Get<Dropdown>("VirtualPlatformAccounts");
        list.SetOptions([.. accounts]);
        list.Chosen.Add(index => _name.Text = accounts[index]);
        list.Owner.SetActive(accounts.Count > 1);
        _name.Text = accounts.FirstOrDefault("");
        return _answer.Task;
    }

    private void SignIn()
    {
        const int accountNameMissingText = 678129;
        var name = _name.Text.Trim();
        if (name == "")
        {
            _name.Focus();
            UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage(Text(accountNameMissingText)); // a toast would need the main screen
            return;
        }
        _answer.TrySetResult(name);
        Close();
    }
}
