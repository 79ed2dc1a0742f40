using ArenaMsg;
using MailMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>
/// The arenas. Raids bring points, lead from class to class, and fill boxes; each step up has its rewards. The showdown and the peak
/// arena are closed: they need more players than there are.
/// </summary>
internal sealed class ArenaArea : Area
{
    private const int _reports = 30;

    private readonly RewardBoxArea _boxes;

    public ArenaArea(Session session, RewardBoxArea boxes)
        : base(session)
    {
        _boxes = boxes;
        On<MSG_REQUEST_RANKING>(request =>
        {
            if (request.RankType == eRankType.ERtSelf)
            {
                Send(new MSG_RESP_RANK_SELF { ArenaType = request.ArenaType, Point = PointsIn(request.ArenaType) });
                return;
            }
            Send(new MSG_RESP_RANK_WORLD { ArenaType = request.ArenaType });
        });
        On<MSG_REQUEST_ARENA_GET_GRADE_REWARD>(request => Send(new MSG_RESP_ARENA_GET_GRADE_REWARD
        {
            RetCode = (int)Claim(request),
            ArenaType = request.ArenaType,
            GradeId = request.GradeId,
        }));
    }

    private PlunderArenaInfo Rules => Tables.Get<PlunderArenaInfo>();

    private MSG_DBSERVER_ARENA_PLUNDER_INFO Season => Player.PlunderArena;

    private IEnumerable<(int Grade, PlunderArenaSubClassInfo Step)> Steps =>
        Rules.aPlunderArenaClassInfoList.SelectMany(static info => info.AreaRewardInfoList.Select(step => ((info.Id * 100) + step.SubId, step)));

    /// <summary>The steps whose rewards the player has earned and not taken.</summary>
    private IEnumerable<(int Grade, PlunderArenaSubClassInfo Step)> Unclaimed =>
        Steps.Where(step => step.Step.MinFra <= Season.MaxSeasonPoint && (Season.RewardFlag.GetValueOrDefault(step.Grade / 100) & (1u << (step.Grade % 100))) == 0);

    public override void Enter()
    {
        BeginSeason();
        Send(Player.Showdown);
        Send(Season);
        Send(Player.PeakArena);
    }

    /// <summary>A raid is over.</summary>
    /// <returns>The points that it has brought, or cost.</returns>
    public int Raid(PlayerState opponent, bool hasWon, IReadOnlyCollection<QuestReward> loot, ulong battle)
    {
        BeginSeason();
        var rules = Rules.aPlunderArenaClassInfoList[(GradeOf(Season.SeasonPoint) / 100) - 1];
        Player.LastRaid = hasWon ? rules.WinFra : -Math.Min(rules.Lostfra, Season.SeasonPoint);
        Gain(Player.LastRaid);
        if (hasWon)
        {
            _boxes.Add();
            Player.Note(Goal.RaidsWon);
        }
        Report(opponent, hasWon, hasWon ? loot : [], battle);
        return Player.LastRaid;
    }

    /// <summary>The last raid costs nothing after all, or brings twice as much. That can be had once.</summary>
    public void Improve()
    {
        Gain(Math.Abs(Player.LastRaid));
        Player.LastRaid = 0;
    }

    private static List<QuestReward> RewardsOf(PlunderArenaSubClassInfo step) =>
        step.AreaRewardInfoList.ConvertAll(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });

    /// <summary>The class times 100, and the step in it. Both count from 1.</summary>
    private int GradeOf(int points) => Steps.Last(step => step.Step.MinFra <= points).Grade;

    private uint PointsIn(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPlunder ? (uint)Season.SeasonPoint : 0;

    /// <summary>All players have the same seasons. What somebody has left in the last one comes by mail.</summary>
    private void BeginSeason()
    {
        const long day = 86_400;
        const int title = 697000;
        const int text = 697001;
        var length = Rules.aPlunderArenaBaseInfo.Duration * day;
        var start = Clock.Seconds / length * length;
        if (Season.StartTime == start)
        {
            return;
        }
        if (Season.StartTime != 0 && Unclaimed.SelectMany(static step => RewardsOf(step.Step)).Concat(RaidPass.EndSeason()).ToList() is { Count: > 0 } left)
        {
            Mails.Send(title, text, left);
        }
        Player.PlunderArena = new() { StartTime = start, MaxSeasonGradeId = GradeOf(0) };
    }

    private void Gain(int points)
    {
        Season.SeasonPoint += points;
        Season.MaxSeasonPoint = Math.Max(Season.MaxSeasonPoint, Season.SeasonPoint);
        var before = Season.MaxSeasonGradeId;
        Season.MaxSeasonGradeId = GradeOf(Season.MaxSeasonPoint);
        Send(Season);
        if (Season.MaxSeasonGradeId / 100 > before / 100)
        {
            Send(new MSG_PUSH_ARENA_GRADE_UPGRADE { ArenaType = EM_ARENA_TYPE.EArenaPlunder, FstRwdGradeId = (uint)Season.MaxSeasonGradeId });
        }
    }

    private ArenaRetCode Claim(MSG_REQUEST_ARENA_GET_GRADE_REWARD request)
    {
        var step = Unclaimed.FirstOrDefault(step => step.Grade == request.GradeId).Step;
        if (step == null || request.ArenaType != EM_ARENA_TYPE.EArenaPlunder)
        {
            return ArenaRetCode.Msg_Error_Arena_CanNotGetRwd;
        }
        var info = (int)request.GradeId / 100;
        Season.RewardFlag[info] = Season.RewardFlag.GetValueOrDefault(info) | (1u << step.SubId);
        Purse.Gain(RewardsOf(step));
        return ArenaRetCode.Msg_Error_Arena_None;
    }

    /// <summary>The oldest reports make room for new ones.</summary>
    private void Report(PlayerState opponent, bool hasWon, IReadOnlyCollection<QuestReward> loot, ulong battle)
    {
        const int title = 697002;
        var mails = Player.Mailbox.MailData;
        var old = mails.Where(static mail => mail.Type == (int)MAIL_TYPE.MtBattlefield).SkipLast(_reports - 1).ToList();
        old.ForEach(mail => mails.Remove(mail));
        var attacker = Describe(Player);
        attacker.EarnPoint = Player.LastRaid;
        Purse.List(loot, [], attacker.ResourceData);
        Mails.Send(Player.Role.UserId, new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = title,
            Battle = new BATTLEFIELD
            {
                Type = WAR_TYPE.WtLoot,
                Attacker = attacker,
                Defender = Describe(opponent),
                Result = new() { Winner = (hasWon ? Player : opponent).Role.UserId, BattleId = battle, TimeStamp = Clock.Seconds },
            },
        });
    }

    private static WAR_ALIGNMENT Describe(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
    };
}
