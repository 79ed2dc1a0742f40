namespace Vantor.UI.Account;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FeatsPanel
{
    /// <summary>Enables the left button if there is a lower grade, and the right button if there is a higher one.</summary>
    public void SetButtonEnabled() => SetButtonEnabled(
        _RankId > 1 || _LevelId > 1, Table.GetFeatsInfo(_RankId, _LevelId + 1) != null || Table.GetFeatsInfo(_RankId + 1, 1) != null);
}
