namespace Vantor.UI.Main;

/// <summary>
/// The panel in which developers type commands for the game server, called GM (game master) commands. In debug mode, a click on the player's balance of
/// crystal opens the panel.
/// </summary>
public sealed class GMCommandPanel : UIBase_Tips
{
    /// <summary>Name of the setting that keeps the successful commands.</summary>
    private const string _history = "GM";
    private const char _separator = '|';

    /// <summary>The successful commands, each with a "|" in front. Leaves out commands that are part of an earlier one.</summary>
    private string GMcommandStr = "";

    private InputField GMCommandInputField = null!;
    private Label GMCommandReturnText = null!;
    private Dropdown dropdown_commandDrop = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.GMCommandPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close"); // a click beside the window doesn't close it once a command is typed, nor does the back key during the tutorial
        GMcommandStr = Settings.GetText(_history);
        Controls.OnClick("Button", OnBtnSendClick);
        GMCommandInputField = Controls.Get<InputField>("InputField");
        GMCommandInputField.Submitted.Add(SysMgr.GetInstance().SendGMCommand);
        GMCommandInputField.Focus();
        GMCommandReturnText = Controls.Get<Label>("Text");
        dropdown_commandDrop = Controls.Get<Dropdown>("InputDropdown");
        InitItem();
        dropdown_commandDrop.Chosen.Add(Changed);
        this.HearResult(SysMessageTypes.SMT_GMCommand_Return, On_SMT_GMCommand_Return);
    }

    private void OnBtnSendClick() => SysMgr.GetInstance().SendGMCommand(GMCommandInputField.Text);

    private void Changed(int index) => GMCommandInputField.Text = dropdown_commandDrop.Options[index];

    /// <summary>Fills the list of successful commands. Its first entry is empty.</summary>
    private void InitItem()
    {
        if (GMcommandStr != "")
        {
            dropdown_commandDrop.SetOptions(GMcommandStr.Split(_separator));
        }
    }

    private void On_SMT_GMCommand_Return(int result)
    {
        if (result != 0)
        {
            GMCommandReturnText.Text = $"返回错误:{result}"; // "returned an error"
            return;
        }
        if (!GMcommandStr.Contains(GMCommandInputField.Text, StringComparison.Ordinal))
        {
            GMcommandStr += _separator + GMCommandInputField.Text;
        }
        InitItem();
        Settings.SetText(_history, GMcommandStr);
        GMCommandReturnText.Text = "执行成功"; // "executed"
    }
}
