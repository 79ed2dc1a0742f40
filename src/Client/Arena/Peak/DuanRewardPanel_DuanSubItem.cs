using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

public sealed class DuanRewardPanel_DuanSubItem : SkinPart
{
    /// <param name="index">The step, from 0.</param>
    internal void InitDuanSubItem(ArenaClass info, int index)
    {
        var step = info.Steps[index];
        var own = ArenaSys.GetInstance().GetPoint(info.Arena);
        Controls.Get("GO_Bg").SetActive(own >= step.MinFra && own <= step.MaxFra);
        Controls.Get<Image>("Image_Duan").Sprite = info.Badge;
        Controls.Get<Image>("Image_Sub").Sprite = ArenaClasses.GetStepBadge(index + 1);
        Controls.Get<Label>("Text_Name").Text = $"{info.Name} {index + 1}";
        Controls.Get<Label>("Text_Score").Text = $"{Text(SharedTexts.Points)}{Colon}{step.MinFra}-{step.MaxFra}";
        RewardCells.Show(Controls.Get("GO_Rewards"), step.Rewards, ArenaSys.GetInstance().HasGotGradeReward(info.Arena, info.Id, index + 1));
    }
}
