using ArenaMsg;
using Google.Protobuf.Collections;

namespace Vantor.LocalServices;

/// <summary>Extensions for the ladder of an arena. A step is identified by its grade: 203 is the third step of tier 2.</summary>
internal static class ArenaSteps
{
    /// <summary>Returns the grade that these points reach, such as 203 for the third step of tier 2.</summary>
    public static int GradeOf(this ArenaLadder ladder, int points) => ladder.StepOf(points)!.Grade;

    /// <summary>Creates the message that the player has reached this step in a new tier, and can claim its reward.</summary>
    public static MSG_PUSH_ARENA_GRADE_UPGRADE CreateNewTierMessage(this ArenaLadder ladder, EM_ARENA_TYPE arena, int grade) =>
        new() { ArenaType = arena, FstRwdGradeId = (uint)grade, Data = { Purse.ToItems(ladder.RewardOf(grade)) } };

    public static IEnumerable<QuestReward> RewardOf(this ArenaLadder ladder, int grade) => ladder.Steps.First(step => step.Grade == grade).Reward;

    /// <summary>Returns the steps whose rewards the player has earned and not claimed.</summary>
    /// <param name="best">The highest number of points that the player has had in the season.</param>
    /// <param name="claimed">Flags of the claimed rewards, by the number of the tier. Bit 1 stands for the first step of the tier.</param>
    public static IEnumerable<ArenaLadder.Step> Unclaimed(this ArenaLadder ladder, int best, MapField<int, uint> claimed) =>
        ladder.Steps.Where(step => step.MinFra <= best && (claimed.GetValueOrDefault(ArenaLadder.TierOf(step.Grade)) & FlagOf(step)) == 0);

    /// <summary>Returns the rewards of all steps in <see cref="Unclaimed"/>, and marks them as claimed.</summary>
    public static List<QuestReward> TakeUnclaimed(this ArenaLadder ladder, int best, MapField<int, uint> claimed) =>
        [.. ladder.Unclaimed(best, claimed).ToList().SelectMany(step => step.ClaimReward(claimed))];

    /// <summary>Marks the reward of a step as claimed, and returns it.</summary>
    /// <param name="claimed">Flags of the claimed rewards, as for <see cref="Unclaimed"/>.</param>
    public static IEnumerable<QuestReward> ClaimReward(this ArenaLadder.Step step, MapField<int, uint> claimed)
    {
        var tier = ArenaLadder.TierOf(step.Grade);
        claimed[tier] = claimed.GetValueOrDefault(tier) | FlagOf(step);
        return step.Reward;
    }

    private static uint FlagOf(ArenaLadder.Step step) => 1u << (ArenaLadder.Split(step.Grade).SubId + 1); // SubId counts from 0, the flags from bit 1
}
