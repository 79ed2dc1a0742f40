namespace Vantor.SDK;

/// <summary>The dialog that offers to open the store now, or later.</summary>
public sealed class VantorMinimizedRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingMinimizedDialog";

    public string AppStoreName { get; set; } = "";

    public Action? CancelAction { get; set; }

    public void Show()
    {
        Show(Skin, string.Format(Texts.GetString("Goto_Market_Tip"), AppStoreName), "Rate", "confirmTip");
        Write($"{Skin}.Cancel", Texts.GetString("Rate_Later"), "cancelTip");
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
