using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>Shows the conditions for the next grade of feats, and the player's progress.</summary>
internal static class FeatsConditionList
{
    /// <summary>Number of rows in the skins. Rows without a condition are hidden.</summary>
    private const int _rowCount = 5;

    /// <param name="unmetMark">Name of the image that marks a condition which isn't met.</param>
    /// <param name="unmetColor">Colour for the name of such a condition.</param>
    public static void Show(ControlIndex controls, FeatsInfo next, string unmetMark, string unmetColor)
    {
        var conditions = FeatsCondition.Of(next);
        for (var i = 0; i < _rowCount; i++)
        {
            var row = controls.Get($"FeatsUpgradeItem{i + 1}");
            var condition = conditions.ElementAtOrDefault(i);
            row.SetActive(condition.IsNeeded);
            if (condition.IsNeeded)
            {
                var parts = row.Controls();
                // The skins have two marks for unmet conditions, Image2 and Image3; only unmetMark is shown.
                foreach (var (mark, isShown) in ((string, bool)[])[("Image", condition.IsMet), ("Image_Over", condition.IsMet), ("Image2", false), ("Image3", false), (unmetMark, !condition.IsMet)])
                {
                    parts.Get(mark).SetActive(isShown);
                }
                parts.Get("Text_Pro").SetActive(!condition.IsMet);
                // "3/5", or "3/ 5" for the player's level.
                parts.Get<Label>("Text_Pro").Text = $"<Color=#FF7200>{condition.Have}</Color>{condition.Slash}{condition.Need}";
                parts.Get<Label>("Text_Name").Text = condition.IsMet ? condition.Name : $"<Color={unmetColor}>{condition.Name}</Color>";
            }
        }
    }
}
