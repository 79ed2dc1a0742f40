namespace Vantor.SDK;

/// <summary>The dialog that asks the player to rate the game in the app store.</summary>
public sealed class VantorMinimizedRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingMinimizedDialog";

    public string AppStoreName { get; set; } = "";

    /// <summary>Called when the player chooses "later" or closes the dialog.</summary>
    public Action? CancelAction { get; set; }

    public void Show()
    {
        Show(Skin, string.Format(Texts.GetString("Goto_Market_Tip"), AppStoreName), confirmKey: "Rate", logName: "confirmTip");
        Write($"{Skin}.Cancel", Texts.GetString("Rate_Later"), logName: "cancelTip");
        OnClick($"{Skin}.Confirm", OnConfirm);
        CloseOnClick($"{Skin}.Cancel", () => CancelAction?.Invoke());
        CloseOnClick($"{Skin}.Close", () => CancelAction?.Invoke());
    }

    private void OnConfirm()
    {
        UniformLogger.Info(TAG, nameof(OnConfirm));
        Close();
        ConfirmAction?.Invoke();
    }
}
