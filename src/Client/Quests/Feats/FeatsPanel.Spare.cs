namespace Vantor.UI.Account;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FeatsPanel
{
    /// <summary>Enables the buttons to the previous and the next grade, if there are such grades. A grade is a step within a rank.</summary>
    public void SetButtonEnabled() => SetButtonEnabled(
        _RankId > 1 || _LevelId > 1, Table.GetFeatsInfo(_RankId, _LevelId + 1) != null || Table.GetFeatsInfo(_RankId + 1, 1) != null);
}
