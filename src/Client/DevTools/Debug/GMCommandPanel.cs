namespace Vantor.UI.Main;

/// <summary>
/// Sends a developer's command to the game server and tells what has come of it. Commands that worked can be chosen again. The crystal
/// balance of a debug build opens it.
/// </summary>
public sealed class GMCommandPanel : UIBase_Tips
{
    private const string _history = "GM";
    private const char _between = '|';

    private InputField GMCommandInputField = null!;
    private Label GMCommandReturnText = null!;
    private Dropdown dropdown_commandDrop = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.GMCommandPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button", () => SysMgr.GetInstance().SendGMCommand(GMCommandInputField.Text));
        GMCommandInputField = Controls.Get<InputField>("InputField");
        GMCommandInputField.Submitted.Add(SysMgr.GetInstance().SendGMCommand);
        GMCommandInputField.Focus();
        GMCommandReturnText = Controls.Get<Label>("Text");
        dropdown_commandDrop = Controls.Get<Dropdown>("InputDropdown");
        InitItem(Settings.GetText(_history));
        dropdown_commandDrop.Chosen.Add(entry => GMCommandInputField.Text = dropdown_commandDrop.Options[entry]);
        this.HearResult(SysMessageTypes.SMT_GMCommand_Return, On_SMT_GMCommand_Return);
    }

    private void InitItem(string history)
    {
        if (history != "")
        {
            dropdown_commandDrop.SetOptions(history.Split(_between));
        }
    }

    private void On_SMT_GMCommand_Return(int result)
    {
        if (result != 0)
        {
            GMCommandReturnText.Text = $"返回错误:{result}";
            return;
        }
        GMCommandReturnText.Text = "执行成功";
        var history = Settings.GetText(_history);
        if (!history.Contains(GMCommandInputField.Text, StringComparison.Ordinal))
        {
            history += _between + GMCommandInputField.Text;
            Settings.SetText(_history, history);
        }
        InitItem(history);
    }
}
