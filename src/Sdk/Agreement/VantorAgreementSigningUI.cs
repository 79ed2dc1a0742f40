namespace Vantor.SDK;

/// <summary>Shows agreements in the SDK's own dialogs, and carries out the player's decisions.</summary>
/// <param name="informType">
/// The mode for asking players to sign agreements, from the app configuration: "asap" or "kindly". <see cref="InformIfMatch"/> shows agreements only
/// if it is called with this mode.
/// </param>
public sealed class VantorAgreementSigningUI(string informType) : AbstractBaseModule
{
    private readonly VantorAgreementSigning _agreementSigning = new() { InformType = informType };
    private bool _isDestroyed;

    /// <summary>Optional callbacks for the opening and closing of the dialogs.</summary>
    public VantorBehaviourLifeCycleInterface? LifeCycle { get; set; }

    /// <summary>Callback that shows the text of an agreement. By default, it opens in the browser.</summary>
    public Action<VantorAgreement> OnViewAgreement { get; set; } = static agreement => App.OpenLink(agreement.URL);

    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>If there are unsigned agreements, asks the player to sign or to leave the game.</summary>
    /// <param name="inform">"asap" or "kindly". Nothing is shown if the app configuration has the other mode.</param>
    /// <param name="callback">Called with the status after the check, and then with the result each time the player signs.</param>
    public async Task InformIfMatch(string inform, Action<VantorError, VantorAgreementSigningStatus?>? callback = null)
    {
        var (error, status) = await _agreementSigning.Signing.InformIfMatch(inform);
        if (_isDestroyed)
        {
            return; // the SDK was shut down during the request
        }
        if (status?.PrepareFileToBeSigned() is { } agreements)
        {
            var dialog = Open<VantorInformingBehaviour>(VantorInformingBehaviour.Skin);
            dialog.SignAction = () => Sign(dialog, agreements, result => callback?.Invoke(result, status)).Forget();
            dialog.ShowData(agreements);
        }
        callback?.Invoke(error, status);
    }

    /// <summary>Shows the agreements for the settings page, whether signed or not.</summary>
    public async Task<VantorError> ShowAssignedAgreements()
    {
        var (error, agreements) = await VantorCommonLoadingDialog.While(_agreementSigning.RequestAssignedAgreements());
        if (_isDestroyed)
        {
            return error;
        }
        if (agreements is { Count: > 0 })
        {
            Open<VantorSignedAgreementsBehaviour>(VantorSignedAgreementsBehaviour.Skin).ShowData([.. agreements.Where(static agreement => agreement.ShowInSettingPage)]);
        }
        else
        {
            ShowError("Common_Load_Fail", error);
        }
        return error;
    }

    /// <summary>Shows the agreements that the player has signed. The player can withdraw the consent after a confirmation.</summary>
    public async Task ShowTermination()
    {
        var (error, signed) = await _agreementSigning.Termination.RequestAssignedAgreements(); // only those that the player has signed
        if (_isDestroyed)
        {
            return;
        }
        if (error.IsOccurred)
        {
            ShowError("Common_Load_Fail", error);
            return;
        }
        var dialog = Open<VantorTerminationBehaviour>(VantorTerminationBehaviour.Skin);
        dialog.DisagreeAction = () =>
        {
            var question = VantorScreen.Open<VantorTerminationConfirmingBehaviour>(VantorTerminationConfirmingBehaviour.Skin, LifeCycle);
            question.DisagreeAction = () => Terminate(question).Forget();
            question.ShowData(signed.Alert);
        };
        dialog.ShowData(signed.File);
    }

    public override void Destroy() => _isDestroyed = true;

    private static void ShowError(string key, VantorError error) =>
        VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString(key), errorCode: error.GetReadableUniqueCode(), hidesCancel: true).Forget();

    private T Open<T>(string skin) where T : VantorAgreementsBehaviour, new()
    {
        var dialog = VantorScreen.Open<T>(skin, LifeCycle);
        dialog.OnViewAgreement = OnViewAgreement;
        return dialog;
    }

    private async Task Sign(VantorInformingBehaviour dialog, VantorAgreementSigningFile file, Action<VantorError> callback)
    {
        var error = await VantorCommonLoadingDialog.While(_agreementSigning.Sign(file));
        CloseOrShowError(dialog, error);
        callback(error);
    }

    private async Task Terminate(VantorTerminationConfirmingBehaviour question) =>
        CloseOrShowError(question, await VantorCommonLoadingDialog.While(_agreementSigning.Termination.Terminate()));

    /// <summary>Closes the dialog. After an error, it stays open, so that the player can try again.</summary>
    private static void CloseOrShowError(VantorScreen dialog, VantorError error)
    {
        if (error.IsOccurred)
        {
            ShowError("Common_Operate_Fail", error);
        }
        else if (dialog != null)
        {
            dialog.Close();
        }
    }
}
