using ArenaMsg;
using Google.Protobuf.Collections;

namespace Vantor.LocalServices;

/// <summary>The steps through the classes of an arena. A step's grade is its class times 100 plus its place in it; both count from 1.</summary>
internal sealed class ArenaLadder(IEnumerable<ArenaLadder.Step> steps)
{
    private readonly List<Step> _steps = [.. steps];

    public static ArenaLadder OfShowdown(DesignTables tables) => new(tables.Get<ArenaInfo>().ArenaClassInfoList.SelectMany(static (info, index) =>
        info.SubList.Select((step, place) => new Step(((index + 1) * 100) + place + 1, step.MinFra, step.AreaRewardInfoList))));

    public static ArenaLadder OfRaids(DesignTables tables) => new(tables.Get<PlunderArenaInfo>().aPlunderArenaClassInfoList.SelectMany(static info =>
        info.AreaRewardInfoList.Select(step => new Step((info.Id * 100) + step.SubId, step.MinFra, step.AreaRewardInfoList))));

    public static ArenaLadder OfPeak(DesignTables tables) => new(tables.Get<PeakArenaInfo>().PeekArenaClassInfoList.SelectMany(static info =>
        info.AreaRewardInfoList.Select(step => new Step((info.Id * 100) + step.SubId, step.MinFra, step.AreaRewardInfoList))));

    public int GradeOf(int points) => (_steps.FindLast(step => step.MinFra <= points) ?? _steps[0]).Grade;

    public Step StepOf(int grade) => _steps.Find(step => step.Grade == grade)!;

    /// <summary>The player has come to a new class. The reward for that waits for him.</summary>
    public MSG_PUSH_ARENA_GRADE_UPGRADE TellStep(EM_ARENA_TYPE arena, int grade) =>
        new() { ArenaType = arena, FstRwdGradeId = (uint)grade, Data = { Purse.Items(StepOf(grade).Reward) } };

    /// <summary>The steps whose rewards the player has earned and not taken.</summary>
    /// <param name="best">The season's best score.</param>
    /// <param name="taken">A bit a step, by class.</param>
    public IEnumerable<Step> Unclaimed(int best, MapField<int, uint> taken) =>
        _steps.Where(step => step.MinFra <= best && (taken.GetValueOrDefault(step.Grade / 100) & (1u << (step.Grade % 100))) == 0);

    public sealed record Step(int Grade, int MinFra, List<ArenaRewardInfo> Rewards)
    {
        public IEnumerable<QuestReward> Reward => Rewards.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });
    }
}
