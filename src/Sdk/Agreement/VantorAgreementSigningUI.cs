namespace Vantor.SDK;

/// <summary>Shows agreements by the SDK's own dialogs, for games that have none.</summary>
public sealed class VantorAgreementSigningUI : AbstractBaseModule
{
    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    private static VantorAgreementSigning Signing => ModulesManager.ShareInstance.Get<VantorAgreementSigning>();

    /// <summary>For a game that asks at this time: the player signs what there is to sign, or leaves the game.</summary>
    public async Task InformIfMatch(string inform)
    {
        var (_, status) = await Signing.InformIfMatch(inform);
        if (status?.PrepareFileToBeSigned() is not { } file)
        {
            return;
        }
        while (!await Show(file with { LocalizedActionRefuse = Texts.GetString("Account_Exit_Game") }))
        {
            var error = await Signing.Sign(file);
            if (error.IsNone)
            {
                return;
            }
            await VantorCommonErrorDialog.TellError(Texts.GetString("Common_Operate_Fail"), error);
        }
        App.Quit();
    }

    /// <summary>All that a settings page may show.</summary>
    public async Task ShowAssignedAgreements()
    {
        var (error, agreements) = await Signing.RequestAssignedAgreements();
        if (agreements is not { Count: > 0 })
        {
            await VantorCommonErrorDialog.TellError(Texts.GetString("Common_Load_Fail"), error);
            return;
        }
        await Show(new("", "", Texts.GetString("Common_Prompt_Action_Confirm"), "", [.. agreements.Where(static agreement => agreement.ShowInSettingPage)]));
    }

    /// <summary>The player sees what he has signed, and may take it back once he has been asked again.</summary>
    public async Task ShowTermination()
    {
        var (error, signed) = await Signing.RequestSignedAgreements();
        if (error.IsNone && await Show(signed.File) && await Confirm(signed.Alert))
        {
            error = await Signing.Terminate();
        }
        if (error.IsOccurred)
        {
            await VantorCommonErrorDialog.TellError(Texts.GetString("Common_Operate_Fail"), error);
        }
    }

    /// <returns>Whether the player refuses, or takes them back.</returns>
    private static Task<bool> Show(VantorAgreementSigningFile file) => Configuration.Game.ShowScreen<VantorTerminationBehaviour>(VantorTerminationBehaviour.Skin).ShowData(file);

    private static async Task<bool> Confirm(VantorAgreementTerminationAlert alert)
    {
        const string disagree = "Disagree";
        const string agree = "Agree";
        return await VantorDialogBehaviour.Ask(
            "AgreementSigning.SignedConfirm", [disagree, agree],
            ("Tilte", alert.LocalizedTitle), ("Message", alert.LocalizedCaption), (disagree, alert.LocalizedActionTerminate), (agree, alert.LocalizedActionDismiss)) == disagree;
    }
}
