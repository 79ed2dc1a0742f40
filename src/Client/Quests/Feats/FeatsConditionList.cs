using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>What the next grade asks for, below something else: done, or how far.</summary>
internal static class FeatsConditionList
{
    private const int _rows = 5;

    /// <param name="open">The mark of a row that isn't done.</param>
    /// <param name="color">Of its name.</param>
    public static void Show(ControlIndex controls, FeatsInfo next, string open, string color)
    {
        var conditions = FeatsCondition.Of(next);
        for (var i = 0; i < _rows; i++)
        {
            var row = controls.Get($"FeatsUpgradeItem{i + 1}");
            var condition = conditions.ElementAtOrDefault(i);
            row.SetActive(condition.IsNeeded);
            if (condition.IsNeeded)
            {
                var parts = row.Controls();
                foreach (var (mark, isShown) in ((string, bool)[])[("Image", condition.IsMet), ("Image_Over", condition.IsMet), ("Image2", false), ("Image3", false), (open, !condition.IsMet)])
                {
                    parts.Get(mark).SetActive(isShown);
                }
                parts.Get("Text_Pro").SetActive(!condition.IsMet);
                parts.Get<Label>("Text_Pro").Text = $"<Color=#FF7200>{condition.Have}</Color>{condition.Slash}{condition.Need}";
                parts.Get<Label>("Text_Name").Text = condition.IsMet ? condition.Name : $"<Color={color}>{condition.Name}</Color>";
            }
        }
    }
}
