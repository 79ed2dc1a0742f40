namespace Vantor.SDK;

/// <summary>Shows agreements by the SDK's own dialogs, for games that have none.</summary>
public sealed class VantorAgreementSigningUI(string informType) : AbstractBaseModule
{
    private readonly VantorAgreementSigning _agreementSigning = new(informType);

    /// <summary>Hears when a dialog comes and goes.</summary>
    public VantorBehaviourLifeCycleInterface? LifeCycle { get; set; }

    /// <summary>Shows a paper that the player wants to read.</summary>
    public Action<VantorAgreement> OnViewAgreement { get; set; } = static agreement => App.OpenLink(agreement.URL);

    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>For a game that asks at this time: the player signs what there is to sign, or leaves the game.</summary>
    public async Task InformIfMatch(string inform)
    {
        var (_, status) = await _agreementSigning.InformIfMatch(inform);
        if (status?.PrepareFileToBeSigned() is not { } file)
        {
            return;
        }
        while (!await Show(file with { LocalizedActionRefuse = Texts.GetString("Account_Exit_Game") }))
        {
            var error = await _agreementSigning.Sign(file);
            if (error.IsNone)
            {
                return;
            }
            await Tell("Common_Operate_Fail", error);
        }
        App.Quit();
    }

    /// <summary>All that a settings page may show.</summary>
    public async Task ShowAssignedAgreements()
    {
        var (error, agreements) = await _agreementSigning.RequestAssignedAgreements();
        if (agreements is not { Count: > 0 })
        {
            await Tell("Common_Load_Fail", error);
            return;
        }
        await Show(new("", "", Texts.GetString("Common_Prompt_Action_Confirm"), "", [.. agreements.Where(static agreement => agreement.ShowInSettingPage)]));
    }

    /// <summary>The player sees what he has signed, and may take it back once he has been asked again.</summary>
    public async Task ShowTermination()
    {
        var (error, signed) = await _agreementSigning.RequestSignedAgreements();
        if (error.IsNone && await Show(signed.File) && await Confirm(signed.Alert))
        {
            error = await _agreementSigning.Terminate();
        }
        if (error.IsOccurred)
        {
            await Tell("Common_Operate_Fail", error);
        }
    }

    /// <returns>Whether the player refuses, or takes them back.</returns>
    private Task<bool> Show(VantorAgreementSigningFile file) => VantorScreen.Open<VantorTerminationBehaviour>(VantorTerminationBehaviour.Skin, LifeCycle).ShowData(file, OnViewAgreement);

    private static Task Tell(string key, VantorError error) =>
        VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString(key), errorCode: error.GetReadableUniqueCode(), hidesClose: true);

    private async Task<bool> Confirm(VantorAgreementTerminationAlert alert)
    {
        const string disagree = "Disagree";
        const string agree = "Agree";
        return await VantorDialogBehaviour.Ask(
            "AgreementSigning.SignedConfirm", [disagree, agree],
            [("Tilte", alert.LocalizedTitle), ("Message", alert.LocalizedCaption), (disagree, alert.LocalizedActionTerminate), (agree, alert.LocalizedActionDismiss)], LifeCycle) == disagree;
    }
}
