using System.Numerics;

namespace Vantor.SDK;

/// <summary>
/// The dialog that asks the player to sign agreements. The caller closes it after signing. If the player closes the dialog, the game ends.
/// </summary>
public sealed class VantorInformingBehaviour : VantorAgreementsBehaviour
{
    public const string Skin = "AgreementSigningDialog";

    private const string _prefix = "AgreementSigning.Signing.";

    public Action? SignAction { get; set; }

    /// <summary>Called when the player closes the dialog without signing. Ends the game by default.</summary>
    public Action? CloseAction { get; set; } = App.Quit;

    protected override string TAG => "VantorAgreementSigningAgreeDialog";

    /// <summary>Draws a line of "_" below a text, as long as the text is.</summary>
    public static void CreateTextUnderLine(Label? text)
    {
        if (text == null)
        {
            return;
        }
        var line = SceneObject.Instantiate(text.Owner, text.Transform).GetComponent<Label>()!;
        line.Owner.Name = "Underline";
        var element = line.RectTransform;
        (element.AnchorMin, element.AnchorMax, element.AnchoredPosition, element.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        line.Text = "_"; // to measure its width
        line.Text = new('_', Math.Max(1, (int)Math.Round(text.PreferredSize.X / line.PreferredSize.X)));
    }

    public void ShowData(VantorAgreementSigningFile file)
    {
        Write(_prefix + "Tilte", file.LocalizedTitle, logName: "Title"); // "Tilte" is the control's name in the skin, "Title" the name in the log
        Write(_prefix + "Message", file.LocalizedCaption);
        Write(_prefix + "Sign", file.LocalizedActionSign);
        ShowAgreements(file.Agreements, _prefix, _prefix + "TwoAgreements", _prefix + "FourAgreements");
        OnClick(_prefix + "Sign", OnSign);
        CloseOnClick(_prefix + "Close", () => CloseAction?.Invoke());
    }

    private void OnSign() => SignAction?.Invoke();
}
