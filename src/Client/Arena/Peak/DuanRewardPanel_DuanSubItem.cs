using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>
/// A row with a step of a class, such as "Silver 2", and its rewards. Rewards get a check mark once the player has reached the step, even if they haven't
/// been claimed.
/// </summary>
public sealed class DuanRewardPanel_DuanSubItem : SkinPart
{
    /// <summary>Index of the highest class, whose steps have no badges.</summary>
    private const int _highestClass = 5;

    /// <param name="stepIndex">Index of the step in its class, from 0.</param>
    internal void InitDuanSubItem(ArenaClass arenaClass, int stepIndex)
    {
        var step = arenaClass.Steps[stepIndex];
        var current = PlunderArenaSys.GetInstance().GetClassInfo();
        Controls.Get("GO_Bg").SetActive((current.ClassId, current.SubId) == (arenaClass.Index, stepIndex)); // highlights the step on which the player is
        Controls.Get<Image>("Image_Duan").Sprite = arenaClass.Badge;
        Controls.Get("Image_Sub").SetActive(arenaClass.Index != _highestClass);
        Controls.Get<Image>("Image_Sub").Sprite = ArenaClasses.GetStepBadge(stepIndex + 1);
        Controls.Get<Label>("Text_Name").Text = $"{DuanRewardPanel.NameOf(arenaClass.Index)}{stepIndex + 1}";
        // MinFra and MaxFra are the points of the step.
        Controls.Get<Label>("Text_Score").Text = $"{Text(SharedTexts.Points)}{Colon}{step.MinFra}-{step.MaxFra}";
        RewardCells.Show(Controls.Get("GO_Rewards"), step.Rewards, IsReached(arenaClass.Index, stepIndex));
    }

    /// <summary>Whether the player has reached a step in this season, now or earlier.</summary>
    private static bool IsReached(int classIndex, int stepIndex)
    {
        var current = PlunderArenaSys.GetInstance().GetClassInfo();
        var best = PlunderArenaSys.GetInstance().GetPlunderArenaData()?.MaxSeasonGradeId ?? 0;
        return GradeOf(classIndex, stepIndex) <= Math.Max(best, GradeOf(current.ClassId, current.SubId));

        // the server's number for a step, such as 203 for the third step of the second class
        static int GradeOf(int classIndex, int stepIndex) => ((classIndex + 1) * 100) + stepIndex + 1;
    }
}
