using ArenaMsg;
using Google.Protobuf.Collections;

namespace Vantor.LocalServices;

/// <summary>What the steps of an arena's ladder bring.</summary>
internal static class ArenaSteps
{
    public static int GradeOf(this ArenaLadder ladder, int points) => ladder.StepOf(points)!.Grade;

    /// <summary>The player has come to a new class. The reward for that waits for him.</summary>
    public static MSG_PUSH_ARENA_GRADE_UPGRADE TellStep(this ArenaLadder ladder, EM_ARENA_TYPE arena, int grade) =>
        new() { ArenaType = arena, FstRwdGradeId = (uint)grade, Data = { Purse.Items(ladder.RewardOf(grade)) } };

    public static IEnumerable<QuestReward> RewardOf(this ArenaLadder ladder, int grade) => ladder.Steps.First(step => step.Grade == grade).Reward;

    /// <summary>The steps whose rewards the player has earned and not taken.</summary>
    /// <param name="best">The season's best score.</param>
    /// <param name="taken">A bit a step, by class.</param>
    public static IEnumerable<ArenaLadder.Step> Unclaimed(this ArenaLadder ladder, int best, MapField<int, uint> taken) =>
        ladder.Steps.Where(step => step.MinFra <= best && (taken.GetValueOrDefault(step.Grade / 100) & (1u << (step.Grade % 100))) == 0);
}
