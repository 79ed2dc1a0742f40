namespace Vantor.SDK;

/// <summary>The agreements of a player, each to be read. They can be taken back if there is a word for that.</summary>
public sealed class VantorTerminationBehaviour : VantorScreen
{
    public const string Skin = "AgreementSignedDisagreeDialog";

    private const string _prefix = "AgreementSigning.Signed.";
    private const int _places = 6;

    private readonly TaskCompletionSource<bool> _answer = new();

    /// <param name="view">Shows one of them.</param>
    /// <returns>Whether the player wants to take them back.</returns>
    public Task<bool> ShowData(VantorAgreementSigningFile file, Action<VantorAgreement> view)
    {
        Write(_prefix + "Tilte", file.LocalizedTitle);
        Write(_prefix + "Message", file.LocalizedCaption);
        Write(_prefix + "Agree", file.LocalizedActionSign);
        Write(_prefix + "Disagree", file.LocalizedActionRefuse);
        Show(_prefix + "Disagree", file.LocalizedActionRefuse != "");
        OnClick(_prefix + "Agree", () => End(false));
        OnClick(_prefix + "Disagree", () => End(true));
        for (var i = 0; i < _places; i++)
        {
            var button = $"{_prefix}AgreementButton{i + 1}";
            Show(button, i < file.Agreements.Count);
            if (i < file.Agreements.Count)
            {
                var agreement = file.Agreements[i];
                Write(button, agreement.LocalizedName);
                OnClick(button, () => view(agreement));
            }
        }
        return _answer.Task;
    }

    private void End(bool isTerminating)
    {
        _answer.TrySetResult(isTerminating);
        Close();
    }
}
