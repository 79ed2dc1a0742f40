using Vantor.UI.Login;

namespace Vantor.UI.Account;

/// <summary>Where the player says which passport account is his. On this machine it has a name and no password.</summary>
public sealed class VantorVirtualPlatformAccountsBehaviour : UIBase_Input
{
    private const string _known = "/PassportList.txt";

    private readonly TaskCompletionSource<string?> _answer = new();
    private readonly CacheMgr _remembered = new();
    private InputField _name = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SwitchBindPanel.Prefab.PassportPanel_prefab;

    public override void OnCreate()
    {
        _name = Controls.Get<InputField>("InputField_Account");
        var accounts = Controls.Get<Dropdown>("VirtualPlatformAccounts");
        accounts.SetOptions([.. _remembered.GetCacheList(_known)]);
        accounts.Chosen.Add(index => _name.Text = accounts.Options[index]);
        accounts.Owner.SetActive(accounts.Options.Count > 1);
        _name.Text = accounts.Options.FirstOrDefault("");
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

    /// <returns>Null if the player closes the page.</returns>
    public Task<string?> Ask() => _answer.Task;

    private void SignIn()
    {
        var name = _name.Text.Trim();
        if (name == "")
        {
            _name.Focus();
            UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage(Text(SharedTexts.NameMissing)); // also where there is no main screen to tell it
            return;
        }
        _remembered.SaveCacheList(_known, [name, .. _remembered.GetCacheList(_known).Where(other => other != name)]);
        _answer.TrySetResult(name);
        Close();
    }
}
