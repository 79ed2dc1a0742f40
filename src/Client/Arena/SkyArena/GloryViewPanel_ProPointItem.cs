using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>One step within a class: the points that it takes, and its rewards.</summary>
public sealed class GloryViewPanel_ProPointItem : SkinPart
{
    private EM_ARENA_TYPE _arena;
    private int _grade;

    internal void InitItem(EM_ARENA_TYPE arena, ArenaClass.Step step)
    {
        (_arena, _grade) = (arena, step.Grade);
        var (classId, subId) = (_grade / 100, _grade % 100);
        var hasGotReward = ArenaSys.GetInstance().HasGotGradeReward(arena, classId, subId);
        var canReceive = ArenaSys.GetInstance().CanReceiveReward(arena, classId - 1, subId - 1);
        var points = Controls.Get<Label>("Text_Point");
        points.Text = step.MinFra.ToString();
        points.Color = Color.Parse(canReceive ? "#FCE320" : "#AFDFF2");
        Controls.Get("Button_Receive").SetActive(canReceive && !hasGotReward);
        RewardCells.Show(Controls.Get("GO_Items"), step.Rewards, hasGotReward);
    }

    protected override void Created() => Controls.OnClick("Button_Receive", () => ArenaSys.GetInstance().RequetGradeRewardByType(_arena, _grade));
}
