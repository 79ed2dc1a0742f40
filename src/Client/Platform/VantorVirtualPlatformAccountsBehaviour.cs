using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>Where the player says which account of another platform is his. On this machine it has a name and no password.</summary>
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

    /// <summary>Who types at once means another account than the last one.</summary>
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

    /// <param name="mockType">The kind of login, as the services call it. The page names some of them.</param>
    /// <param name="accounts">Those to choose from, the likeliest first.</param>
    /// <returns>Null if the player closes the page.</returns>
    public Task<string?> Show(string mockType, IReadOnlyList<string> accounts)
    {
        UniformLogger.Info(nameof(VantorVirtualPlatformAccountsBehaviour), "Show");
        var type = Controls.Get<Label>("Type");
        type.Text = mockType switch
        {
            "googleplus" => "Google 登录",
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
        var name = _name.Text.Trim();
        if (name == "")
        {
            _name.Focus();
            UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage(Text(SharedTexts.NameMissing)); // also where there is no main screen to tell it
            return;
        }
        _answer.TrySetResult(name);
        Close();
    }
}
