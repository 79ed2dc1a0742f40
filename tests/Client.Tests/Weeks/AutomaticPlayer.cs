using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using GuildTechMsg;
using LoginMsg;
using Vantor.LocalServices;

namespace Vantor.Tests.Weeks;

/// <summary>
/// An automatic player, who uses the real local servers without a client. After each action, the automatic player lets the time pass that a player would
/// need.
/// </summary>
internal sealed partial class AutomaticPlayer : IDisposable
{
    private const ulong _user = 100_007; // an id like those of accounts; small ids belong to simulated opponents
    private const int _secondsADay = 86_400;

    /// <summary>The diary records when a resource exceeds the storages' capacity times this factor.</summary>
    private const int _maxOverflow = 4;

    private static readonly ResourceType[] _currencies =
        [ResourceType.RT_Gold, ResourceType.RT_Gem, ResourceType.RT_Crystal, ResourceType.RT_Exp, ResourceType.RT_AccountExp];

    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-weeks-").FullName;
    private readonly ManualClock _clock = new();

    /// <summary>On which days the player plays, at what hours, and how long.</summary>
    private readonly Habit _habit;

    private readonly LocalServers _servers;

    /// <summary>The first day of the player, counted from 1970.</summary>
    private readonly long _firstDay;

    private Session _session = null!;

    /// <summary>Number of times that the player has earned or paid something.</summary>
    private int _transactionCount;

    /// <summary>When the player's current visit to the game ends, in seconds of the server clock.</summary>
    private long _playEnd;

    /// <param name="daysAgo">How many days ago the player begins, so that the game can be continued today; null if the date doesn't matter.</param>
    public AutomaticPlayer(Habit habit, int? daysAgo = null)
    {
        _habit = habit;
        if (daysAgo is { } days)
        {
            _clock.SetBack((_clock.GetUtcNow() - DateTimeOffset.UtcNow.AddDays(-days)).TotalSeconds);
        }
        _firstDay = _clock.Seconds / _secondsADay;
        // The game server writes a note whenever the player earns or pays something.
        _servers = new LocalServers(_folder, new() { Clock = _clock, Log = Problems.Add, LogInfo = _ => _transactionCount++ });
        Server.HasTutorial = false;
    }

    public Diary Diary { get; } = new();

    /// <summary>Problems that the servers have reported.</summary>
    public List<string> Problems { get; } = [];

    public PlayerState Player => _session.Player;

    public DesignTables Tables => Server.Tables;

    private GameServer Server => _servers.Game;

    /// <summary>All features except those that are switched off.</summary>
    private IEnumerable<FunctionOpenType> Features => Tables.Get<AccountInfoList>().FunctionInfoList
        .Where(static feature => feature.Value.OpenDungeon >= 0).Select(static feature => (FunctionOpenType)feature.Key);

    private IslandRules Home => _session.Island;

    private int Level => (int)Player.Role.Level;

    private long Now => _clock.Seconds;

    /// <summary>Plays until the end of the given day, counted from 1. Can be called again with a later day.</summary>
    public void Play(int lastDay)
    {
        for (; Diary.Day <= lastDay; Diary.Day += _habit.DayInterval)
        {
            Diary.Days.Add(Diary.Day);
            foreach (var (hour, minutes) in _habit.Visits)
            {
                _clock.Pass(Math.Max(0, ((_firstDay + Diary.Day - 1) * _secondsADay) + (hour * 3600) - Now));
                Visit(minutes * 60);
            }
            WriteDay();
        }
    }

    /// <summary>Returns the diary, with the features, stages and reward boxes that the player has never reached.</summary>
    public string Report() => Diary.CreateReport(
    [
        .. Features.Where(feature => !IsOpen(feature)).Select(NameOf),
        .. Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Keys)
            .Where(stage => stage > Player.Expedition.Data.CurStageId).Select(static stage => $"stage {stage}"),
        .. new[] { Daily, Weekly }.SelectMany(kind => Enumerable.Range(1, QuestBoxCount)
            .Where(box => !Diary.Boxes.Exists(opened => opened.Kind == kind && opened.Box == box)).Select(box => $"{kind} box {box}")),
    ]);

    /// <summary>Stops the servers and copies their data to a folder. To play on, use the copy as the game's folder "server".</summary>
    public void SaveTo(string folder)
    {
        _servers.Dispose();
        foreach (var file in Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(_folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, true);
        }
    }

    public void Dispose()
    {
        _servers.Dispose();
        Directory.Delete(_folder, true);
    }

    private bool IsOpen(FunctionOpenType feature) => LocalServices.Features.IsOpen(Tables, Player, feature);

    private string NameOf(FunctionOpenType feature) => InEnglish(Tables.Get<AccountInfoList>().FunctionInfoList[(short)feature].NameId);

    private string InEnglish(int text)
    {
        const int english = 2;
        return Tables.GetText(english, text);
    }

    private long Amount(ResourceType type) => Player.Role.Resource[(int)type];

    private long Amount(int item) => _session.Purse.Amount(item);

    private void Visit(int seconds)
    {
        const int claimInterval = 300; // in seconds
        const int idleSeconds = 30;
        using var connection = Connect();
        _session = Server.BeginSession(_user, connection);
        Server.RunFor(_session, () =>
        {
            _session.Enter();
            Request(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
            _playEnd = Now + seconds;
            for (var nextClaim = 0L; Now < _playEnd;)
            {
                if (Now >= nextClaim)
                {
                    ClaimAll();
                    nextClaim = Now + claimInterval;
                }
                else if (!(ClaimQuest() || CollectResources() || UseItems() || Build() || UpgradeHeroes() || Shop() || Draw() || Fight()))
                {
                    Diary.AddToWeek("idle seconds", idleSeconds);
                    PassTime(idleSeconds);
                }
            }
        });
        Server.EndSession(_session);
    }

    /// <summary>Opens a connection to a client that ignores all messages.</summary>
    private static ClientConnection Connect()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var client = new TcpClient();
        client.Connect((IPEndPoint)listener.LocalEndpoint);
        var connection = new ClientConnection(listener.AcceptSocket());
        _ = client.GetStream().CopyToAsync(Stream.Null).ContinueWith(_ => client.Dispose(), TaskScheduler.Default);
        return connection;
    }

    private void PassTime(double seconds) => RecordChanges("time", () => _clock.Pass(seconds));

    /// <summary>
    /// Sends a request to the server. Returns whether the player has earned or paid something by it. Takes no time on the clock; see <see cref="PassTime"/>.
    /// </summary>
    /// <param name="diaryEntry">The name under which the diary adds up what is earned and paid; null for the name of the request.</param>
    private bool Request(IMessage request, string? diaryEntry = null)
    {
        var before = _transactionCount;
        RecordChanges(diaryEntry ?? request.GetType().Name.Replace("MSG_REQUEST_", "").ToLowerInvariant(), () => _session.Answer((int)MsgBinding.IdOf(request.GetType()), request.ToByteArray()));
        return _transactionCount > before;
    }

    /// <summary>Runs an action and adds to the diary what the player earns and spends by it.</summary>
    private void RecordChanges(string diaryEntry, Action action)
    {
        var before = _currencies.Select(Amount).ToArray();
        action();
        foreach (var (type, oldAmount) in _currencies.Zip(before))
        {
            if (Amount(type) - oldAmount is not 0 and var change)
            {
                Diary.AddToWeek($"{type.ToString()[3..]} {(change > 0 ? "+" : "-")} {diaryEntry}", Math.Abs(change));
            }
        }
    }

    /// <summary>Describes the player's guild: its level, buildings, technologies and funds.</summary>
    private string DescribeGuild()
    {
        if (Server.Guilds.Of(_user) is not { } guild)
        {
            return "none";
        }
        var buildings = string.Join(' ', guild.Territory.BuildData.Select(static building => building.Level));
        // Despite its name, RtUnlock means that a technology must still be unlocked.
        var technologies = string.Join(' ', guild.Technology.SlotsMap.Values.Select(static slot => slot.Status == SLOTS_STATUS.RtUnlock ? 0 : slot.SkillLv));
        return $"{guild.Info.Level} ({buildings}, {technologies}, funds {guild.Info.Money}, {guild.Effects.Effect.Count} in use)";
    }

    private void WriteDay()
    {
        foreach (var feature in Features.Where(IsOpen))
        {
            Diary.RecordFirstTime(NameOf(feature));
        }
        foreach (var hero in Player.Heroes.Data.Where(static hero => !hero.IsLimitHero))
        {
            Diary.RecordFirstTime($"hero {InEnglish(Tables.Get<HeroInfoList>()._List[hero.HeroId].NameId)}");
        }
        foreach (var type in (ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal])
        {
            if (Amount(type) > _maxOverflow * Home.Capacity((int)type))
            {
                Diary.Overflows.Add($"day {Diary.Day}: {type} {Amount(type)} of {Home.Capacity((int)type)}");
            }
        }
        var heroes = Player.Heroes.Data.OrderByDescending(static hero => hero.Level).Take(5).Select(static hero => $"{hero.Level}*{hero.Star}");
        var coreLevel = Home.Core.Level + 1; // levels of buildings on an island count from 0
        Diary.Write($"level {Level}, core {coreLevel}, power {Player.Power.Power}, stage {Player.Expedition.Data.CurStageId}, story {Player.LastMainQuest}, "
            + $"gold {Amount(ResourceType.RT_Gold)}/{Home.Capacity((int)ResourceType.RT_Gold)}, crystal {Amount(ResourceType.RT_Crystal)}/{Home.Capacity((int)ResourceType.RT_Crystal)}, "
            + $"gems {Amount(ResourceType.RT_Gem)}, guild {DescribeGuild()}, heroes {string.Join(' ', heroes)}");
    }
}
