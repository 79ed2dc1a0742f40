namespace Vantor.UI.Account;

/// <summary>The way back in for a player whose account was refused. Stays until that has worked, or the player leaves the game.</summary>
public sealed class ReloginPanel : UIBase_Info
{
    private bool CanClose;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SwitchBindPanel.Prefab.SwitchBindPanel_prefab;

    public override void OnCreate()
    {
        this.Hear(SysMessageTypes.SMT_PLATE_Relogin_Callback, On_SMT_PLATE_Relogin_Callback);
        Controls.OnClick("Btn_Close", AskToQuit);
        Controls.OnClick("Button_Bind_Device", PlateformInterface.GetInstance().GetPlateformInterface().CheckCandidateByGuest);
    }

    public override bool OnCloseQuery()
    {
        if (!CanClose)
        {
            AskToQuit();
        }
        return CanClose;
    }

    private static void AskToQuit() => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(56), (answer, _, _) =>
    {
        if (answer == ConfirmPanel.ConfirmPanelResult.OK)
        {
            App.Quit();
        }
    });

    private void On_SMT_PLATE_Relogin_Callback(int result, object? data)
    {
        if (result != 0)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(93051));
            return;
        }
        CanClose = true;
        Close();
        SysMgr.GetInstance().Reload(true);
    }
}
