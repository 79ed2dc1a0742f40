using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>One step within a class: the points that it takes, and its rewards.</summary>
public sealed class GloryViewPanel_ProPointItem : SkinPart
{
    private int _grade;

    public static IEnumerable<QuestReward> RewardsOf(PlunderArenaSubClassInfo step) =>
        step.AreaRewardInfoList.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });

    public void InitItem(int classId, PlunderArenaSubClassInfo step)
    {
        _grade = (classId * 100) + step.SubId;
        var hasGotReward = ArenaSys.GetInstance().HasGotGradeReward(EM_ARENA_TYPE.EArenaPlunder, classId, step.SubId);
        var canReceive = ArenaSys.GetInstance().CanReceiveReward(EM_ARENA_TYPE.EArenaPlunder, classId - 1, step.SubId - 1);
        var points = Controls.Get<Label>("Text_Point");
        points.Text = step.MinFra.ToString();
        points.Color = Color.Parse(canReceive ? "#FCE320" : "#AFDFF2");
        Controls.Get("Button_Receive").SetActive(canReceive && !hasGotReward);
        RewardCells.Show(Controls.Get("GO_Items"), RewardsOf(step), hasGotReward);
    }

    protected override void Created() => Controls.OnClick("Button_Receive", () => ArenaSys.GetInstance().RequetGradeRewardByType(EM_ARENA_TYPE.EArenaPlunder, _grade));
}
