using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <summary>Tests the table of the arenas. Each arena has tiers, which consist of steps.</summary>
public sealed class ArenaTableTests
{
    /// <summary>Two tiers of two steps each. No step includes 200 to 249 points.</summary>
    private static readonly ArenaInfo _arena = new()
    {
        ArenaClassInfoList =
        [
            new() { SubList = [Step(0, 99, (5, 10)), Step(100, 199, (5, 20), (7, 1))] },
            new() { SubList = [Step(250, 299, (7, 2)), Step(300, 399)] },
        ],
    };

    [Theory]
    [InlineData(-5, 0, 0)]
    [InlineData(100, 0, 1)]
    [InlineData(150, 0, 1)]
    [InlineData(220, 0, 0)] // points between two steps count as the arena's lowest step
    [InlineData(299, 1, 0)]
    [InlineData(5000, 1, 1)]
    public void Points_determine_the_tier_and_step(int points, int classId, int subId)
    {
        var rank = new ArenaInfoMgr { _ArenaInfo = _arena }.GetClassId(points);
        Assert.Equal((classId, subId), (rank.ClassId, rank.SubId));
    }

    /// <param name="grade">Tier and step as one number, both counted from 1: 201 is the first step of tier 2.</param>
    /// <param name="expected">The items and their quantities.</param>
    [Theory]
    [InlineData(100, "")]
    [InlineData(101, "5x10")]
    [InlineData(201, "7x3 5x30")]
    [InlineData(202, "7x3 5x30")]
    public void Rewards_up_to_a_step_are_added_up(int grade, string expected)
    {
        var arena = new ArenaInfoMgr { _ArenaInfo = _arena };
        for (var i = 0; i < 2; i++) // the first call must not change the table
        {
            Assert.Equal(expected, string.Join(' ', arena.GetAllReward(grade).Select(reward => $"{reward.ItemId}x{reward.ItemNum}")));
        }
    }

    [Fact]
    public void Each_arena_has_its_own_steps_and_rewards()
    {
        var arenas = new ArenaInfoMgr
        {
            _ArenaInfo = _arena,
            _PeakArenaInfo = new() { PeekArenaClassInfoList = [new() { AreaRewardInfoList = [Peak(1), Peak(10)] }, new() { AreaRewardInfoList = [Peak(100), Peak(1000), Peak(5000)] }] },
            _PlunderArenaInfo = new() { aPlunderArenaClassInfoList = [new() { AreaRewardInfoList = [new() { AreaRewardInfoList = [new() { ItemId = 9, ItemNum = 4 }] }] }] },
        };
        Assert.Equal(300, arenas.GetArenaSubClassInfo(202).MinFra);
        // The first three steps of the Peak Arena give 1, 10 and 100 of the item 8.
        Assert.Equal((8, 111), OnlyReward(arenas.GetAllReward_PeakArena(ServerClassId: 201)));
        Assert.Equal((8, 11), OnlyReward(arenas.GetAllReward_PeakArena(ClassId: 0, SubId: 1)));
        Assert.Equal((9, 4), OnlyReward(arenas.GetAllReward_PlunderArena(ServerClassId: 101)));
        Assert.Equal((9, 4), OnlyReward(arenas.GetAllReward_PlunderArena(ClassId: 0, SubId: 0)));

        static PeakArenaSubClassInfo Peak(int count) => new() { AreaRewardInfoList = [new() { ItemId = 8, ItemNum = count }] };
        static (int, int) OnlyReward(List<ArenaRewardInfo> rewards) => (rewards.Single().ItemId, rewards.Single().ItemNum);
    }

    /// <param name="hours">The hours of the day in which battles give double points.</param>
    /// <param name="expected">
    /// Seconds until the double points end. A negative number is the time until they begin, or until midnight if there are no such hours.
    /// </param>
    [Theory]
    [InlineData("12 13 20", "12:30:00", 5400)]
    [InlineData("12 13 20", "15:10:00", -17400)]
    [InlineData("12 13 20", "20:59:59", 1)]
    [InlineData("12 13 20", "21:00:00", -54000)]
    [InlineData("0 22 23", "23:00:00", 7200)]
    [InlineData("0 22 23", "01:00:00", -75600)]
    [InlineData("", "22:00:00", -7200)]
    public void Double_points_count_down_to_their_start_or_end(string hours, string time, int expected)
    {
        using var engine = new BareEngine();
        var clock = new SceneObject("clock").AddComponent<SysMgr>();
        clock.SysMgr_OnGameServerConnectedCallback(new() { ServerTime = (long)(TimeSpan.Parse(time) + TimeSpan.FromDays(9)).TotalMilliseconds });
        var arena = new ArenaInfoMgr
        {
            _PeakArenaInfo = new()
            {
                aPeakArenaBaseInfo = new() { DoublePointList = [.. hours.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(byte.Parse)] },
            },
        };
        Assert.Equal(expected, arena.GetDoublePointTime());
    }

    private static ArenaSubClassInfo Step(short min, short max, params (int Id, int Num)[] rewards) => new()
    {
        MinFra = min,
        MaxFra = max,
        AreaRewardInfoList = [.. rewards.Select(reward => new ArenaRewardInfo { ItemId = reward.Id, ItemNum = reward.Num })],
    };
}
