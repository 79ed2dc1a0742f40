using AccountMsg;
using QuestMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests quests, kingdom orders and the player's grades on the local game server.</summary>
public sealed class QuestTests : IDisposable
{
    private const ulong _self = 7;

    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void All_boxes_of_a_chapter_open_after_its_last_quest()
    {
        const int chapter = 1;
        var quests = _player.Tables.Get<QuestInfoList>()._List;
        while (_player.Server.Find(_self)!.Quests.Data.FirstOrDefault(quest => quests[quest.Id].ChapterId == chapter) is { } quest)
        {
            _player.Server.ChangePlayer(_self, _ => (quest.Step, quest.Value) = (quests[quest.Id].StepInfoList.Count, int.MaxValue)); // the quest is done
            Assert.Equal(0, Claim(RECEIVE_REWARD_TYPE.RrttQuest, quest.Id));
        }
        Assert.All(_player.Tables.Get<QuestChapterInfoList>()._List[chapter].ChapterRewardList, _ => Assert.Equal(0, Claim(RECEIVE_REWARD_TYPE.RrttChapter, chapter)));

        int Claim(RECEIVE_REWARD_TYPE type, int value) => _player.Ask(new MSG_REQUEST_RECEIVE_REWARD { Type = type, Value = value }, MSG_RESP_RECEIVE_REWARD.Parser).RetCode;
    }

    [Fact]
    public void Orders_collected_at_once_pay_all_their_rewards()
    {
        const int all = 0;
        const int gold = (int)ResourceType.RT_Gold;
        _player.Server.ChangePlayer(_self, static player => player.KingdomOrders.Data.ToList().ForEach(static order => order.StartTime = 1)); // heroes were sent long ago
        var orders = _player.Server.Find(_self)!.KingdomOrders.Data.Select(order => _player.Tables.Get<OrderQuestInfoList>()._List[order.Id]).ToList();
        Assert.True(orders.Count > 1);
        var before = _player.Resources[gold];
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_TAKE_REWARD_ORDER { Id = all }, MSG_RESP_TAKE_REWARD.Parser).RetCode);
        Assert.Equal(before + orders.SelectMany(static order => order.Reward).Where(static reward => reward.ItemId == -gold).Sum(static reward => reward.Num), _player.Resources[gold]);
    }

    [Fact]
    public void Player_rises_from_the_last_grade_of_a_rank_to_the_next_rank()
    {
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        var grades = _player.Tables.Get<FeatsInfoList>()._List.SelectMany(static rank => rank._LevelList).ToList();
        grades.ForEach(static grade => (grade.DungeonXp, grade.BuildingXp, grade.Pow) = (0, 0, 0)); // no conditions but the player's level
        var reached = grades.ConvertAll(_ => _player.Ask(new MSG_REQUEST_FEATS_LEVEL_UP(), MSG_RESP_FEATS_LEVEL_UP.Parser).CurFeatGradeId);
        Assert.Equal(grades.Count, reached.Distinct().Count());
    }

    [Fact]
    public void Boxes_for_daily_quests_can_be_opened_each_day()
    {
        const int firstBox = 1;
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        for (var day = 0; day < 2; day++)
        {
            _player.Give(ResourceType.RT_DailyRank, 25); // points of daily quests
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_RECEIVE_REWARD { Type = RECEIVE_REWARD_TYPE.RrttDailyRank, Value = firstBox }, MSG_RESP_RECEIVE_REWARD.Parser).RetCode);
            _player.Clock.Pass(86_400);
            _player.RestartAndLogIn();
        }
    }
}
