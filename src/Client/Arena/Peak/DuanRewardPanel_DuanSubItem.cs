using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>
/// A row with a step of a tier, such as "Silver 2", and its rewards. Rewards get a check mark once the player has reached the step, even if they haven't
/// been claimed.
/// </summary>
public sealed class DuanRewardPanel_DuanSubItem : SkinPart
{
    /// <summary>Index of the highest tier, whose steps have no badges.</summary>
    private const int _highestTier = 5;

    /// <param name="stepIndex">Index of the step in its tier, from 0.</param>
    internal void InitDuanSubItem(ArenaTier tier, int stepIndex)
    {
        var step = tier.Steps[stepIndex];
        var current = PlunderArenaSys.GetInstance().GetClassInfo();
        Controls.Get("GO_Bg").SetActive((current.ClassId, current.SubId) == (tier.Index, stepIndex)); // highlights the step on which the player is
        Controls.Get<Image>("Image_Duan").Sprite = tier.Badge;
        Controls.Get("Image_Sub").SetActive(tier.Index != _highestTier);
        Controls.Get<Image>("Image_Sub").Sprite = ArenaTiers.GetStepBadge(stepIndex + 1);
        Controls.Get<Label>("Text_Name").Text = $"{DuanRewardPanel.NameOf(tier.Index)}{stepIndex + 1}";
        // MinFra and MaxFra are the points of the step.
        Controls.Get<Label>("Text_Score").Text = $"{Text(SharedTexts.Points)}{Colon}{step.MinFra}-{step.MaxFra}";
        RewardCells.Show(Controls.Get("GO_Rewards"), step.Rewards, IsReached(tier.Index, stepIndex));
    }

    /// <summary>Whether the player has reached a step in this season, now or earlier.</summary>
    private static bool IsReached(int tierIndex, int stepIndex)
    {
        var current = PlunderArenaSys.GetInstance().GetClassInfo();
        var best = PlunderArenaSys.GetInstance().GetPlunderArenaData()?.MaxSeasonGradeId ?? 0;
        return GradeOf(tierIndex, stepIndex) <= Math.Max(best, GradeOf(current.ClassId, current.SubId));

        // the server's number for a step, such as 203 for the third step of the second tier
        static int GradeOf(int tierIndex, int stepIndex) => ((tierIndex + 1) * 100) + stepIndex + 1;
    }
}
