using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell with the points required for a step of a tier, and the rewards.</summary>
public sealed class GloryViewPanel_ProPointItem : SkinPart
{
    private PointItemInfo pointItemInfo = null!;

    internal void InitItem(PointItemInfo step)
    {
        pointItemInfo = step;
        Owner.Name = $"Step{step.GreadId}";
        var (classId, subId) = (step.GreadId / 100, step.GreadId % 100); // such as 203 for the third step of the second tier
        var hasGotReward = ArenaSys.GetInstance().HasGotGradeReward(step.ArenaType, classId, subId);
        var isReached = ArenaSys.GetInstance().CanReceiveReward(step.ArenaType, tierIndex: classId - 1, subIndex: subId - 1);
        var points = Controls.Get<Label>("Text_Point");
        points.Text = step.MinFra.ToString(); // the points required
        points.Color = Color.Parse(isReached ? "#FCE320" : "#AFDFF2");
        Controls.Get("Button_Receive").SetActive(isReached && !hasGotReward);
        Action? onClick = isReached ? Claim : null;
        if (hasGotReward)
        {
            onClick = static () => Toast(SharedTexts.Claimed);
        }
        RewardCells.Show(Controls.Get("GO_Items"), step.Rewards, hasGotReward, onClick);
        RewardCells.SetClaimable(Controls.Get("GO_Items"), isReached && !hasGotReward, hasSparks: true);
    }

    protected override void Created() => Controls.OnClick("Button_Receive", Claim);

    private void Claim() => ArenaSys.GetInstance().RequetGradeRewardByType(pointItemInfo.ArenaType, pointItemInfo.GreadId);
}
